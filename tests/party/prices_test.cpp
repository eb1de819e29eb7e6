// Tests the prices of the show's machines, in POINTs and in dark dollars. A machine's further goods come after these.
#include <doctest/doctest.h>

#include "core/controls.hpp"
#include "core/globals.hpp"
#include "engine/draw/seen.hpp"
#include "flags/show.hpp"
#include "fonts.hpp"
#include "party/gifts.hpp"
#include "party/shop/vending.hpp"
#include "tests/frame.hpp"

// Makes the vending machines without their rooms and checks what they offer. The first test holds
// fixed prices against the start of each list, the second walks through every type derived from
// obj_vending_machine, so a new machine is covered without being named here, and the third plays a
// few frames to see when the POINTs are drawn. The machines' types are merely declared, so they
// are made through their Type and used as their common base.
struct obj_shop_vending;
struct obj_shop_vending_changing;
struct obj_shop_vending_preview;

TEST_CASE("the first goods of each machine have their fixed prices") {
    using Prices = std::vector<std::pair<int, int>>;
    // In each pair the first number is the price in POINTs, the second the one in dark dollars:
    // {80, 700} costs either 80 POINTs or 700 dollars.
    const struct {
        Type& machine;
        Prices prices;
    } cases[] = {{type_of<obj_shop_vending>(), {{60, 0}, {120, 0}, {60, 0}, {111, 0}}},
                 {type_of<obj_shop_vending_changing>(), {{20, 0}, {20, 0}, {20, 0}, {1, 0}}},
                 {type_of<obj_shop_vending_preview>(), {{80, 700}, {80, 710}, {80, 720}, {30, 200}}}};
    for (const auto& it : cases) {
        TestWorld world;
        globals::reset();
        const Ref<obj_vending_machine> machine = make(it.machine, 0, 0).as<obj_vending_machine>();
        // Stops the test if goods are missing, since the loop would read past the end. More goods
        // than prices are fine.
        REQUIRE(machine->item_list.size() >= it.prices.size());
        for (std::size_t i = 0; i < it.prices.size(); i++) {
            INFO(machine->item_list[i].about(), "\nAdd new goods at the end");
            CHECK(machine->item_list[i].points == it.prices[i].first);
            CHECK(machine->item_list[i].dark_dollars == it.prices[i].second);
        }
        globals::reset();
    }
}

TEST_CASE("everything that a machine sells exists, has a price and a description that fits, and each row that talks has a text") {
    constexpr double box_width = 200;
    // Indexed by a good's kind, so the order must match Good's. An event has no word here and must
    // be excluded before the lookup.
    constexpr const char* kinds[] = {"item", "weapon", "armor", "key"};
    int rows = 0;
    for (Type* const type : Type::all()) {
        // Types that can't be made themselves, such as bases, are passed over.
        if (!type->make || !type->is(type_of<obj_vending_machine>())) continue;
        TestWorld world;
        draw::close();
        draw::open(draw::Renderer::null, "test", built_assets());  // with the real fonts
        globals::reset();
        const Ref<obj_vending_machine> machine = make(*type, 0, 0).as<obj_vending_machine>();
        for (const Good& good : machine->item_list) {
            // The line breaks must be real ones before they can be counted and the width measured.
            const std::string about = string_hash_to_newline_ex(good.about());
            INFO(type->name, ": ", about);
            if (good.kind != Good::event) CHECK_MESSAGE(is_anytype(good.id, kinds[good.kind]), "there is no ", kinds[good.kind], " ", good.id);
            CHECK(good.points > 0);
            const bool is_compared = good.kind == Good::weapon || good.kind == Good::armor;  // the comparison with the worn equipment needs the last line
            // Fewer than 5 breaks means five lines at most, or four when the comparison takes the
            // last.
            CHECK(std::ranges::count(about, '\n') < (is_compared ? 4 : 5));
            draw::state().font = fnt_mainbig;
            CHECK(draw::text_width(about) <= box_width);
        }
        for (const obj_vending_machine::Option& row : machine->menu_list) {
            if (row.leads_to != obj_vending_machine::talking && row.leads_to != obj_vending_machine::talking_to_leave) continue;
            CHECK_MESSAGE(row.says, type->name, ": ", row.text());
            rows++;
        }
        globals::reset();
    }
    // Fails if no talking row was found and the check above never ran.
    CHECK(rows > 5);
}

TEST_CASE("the player's POINTs are shown beside the goods, but not while the machine talks") {
    TestWorld world;
    globals::reset();
    global::flag[flag_points] = 77;
    // Row 0 expects the POINTs once, row 2 not at all.
    for (const auto& [row, times] : {std::pair{0, 1}, {2, 0}}) {  // "Buy", "Talk"
        const Ref<obj_vending_machine> machine = make(type_of<obj_shop_vending>(), 0, 0).as<obj_vending_machine>();
        machine->item_list.push_back(machine->item_list.back());
        machine->menuc[obj_vending_machine::top] = row;
        world.run(3);
        global::input_pressed[button::confirm] = 1;
        world.run();
        global::input_pressed = {};
        world.run(3);
        // Forgets the frames so far, so that the count is of the next frame alone.
        draw::forget_seen();
        world.run();
        CHECK(draw::times_seen("77 PTs") == times);
        // Both rounds share one world, so the first machine must go before the second is made.
        machine->destroy();
    }
    globals::reset();
}
