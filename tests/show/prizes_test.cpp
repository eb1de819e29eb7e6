// The machine with the balls, and how the player says what goes into it.
#include <doctest/doctest.h>

#include "core/controls.hpp"
#include "core/globals.hpp"
#include "flags/ranking.hpp"
#include "flags/show.hpp"
#include "party/items.hpp"
#include "party/party.hpp"
#include "scenes/ranking/ball_machine.hpp"
#include "show/number_entry.hpp"
#include "tests/frame.hpp"

static void hold(TestWorld& world, std::size_t what, int frames) {
    global::input_held[what] = 1;
    world.run(frames);
    global::input_held[what] = 0;
}

TEST_CASE("a number runs faster the longer one holds on, in round steps, and stops at its limits") {
    TestWorld world;
    const auto after = [&](int frames) {
        const Ref<obj_numberentry> entry = make<obj_numberentry>();
        entry->maxnum = 5000;
        entry->fasterovertime = true;
        hold(world, button::up, frames);
        const int num = entry->num;
        entry->destroy();
        world.run();
        return num;
    };
    CHECK(after(1) == 1);
    CHECK(after(5) == 1);
    CHECK(after(39) == 12);
    CHECK(after(60) == 32);
    CHECK(after(61) == 35);
    CHECK(after(400) == 5000);
}

static void draw_a_ball(TestWorld& world, const Ref<obj_ch3_gachapon>& machine, int bet) {
    machine->betPoints = bet;
    machine->dispense = true;
    int frames = 0;
    do {
        global::input_pressed[button::confirm] = ++frames % 2;
        world.run();
    } while (frames < 2000 && (machine->dispense || machine->con != obj_ch3_gachapon::idle));
    global::input_pressed[button::confirm] = 0;
    REQUIRE(frames < 2000);
}
static int gold_won() {
    int won = 0;
    for (int i = 0; i < flag_gold_prizes.count; i++) won += global::flag[flag_gold_prizes + i] == 1;
    return won;
}

TEST_CASE("each gold prize is won once and for all, and what doesn't fit into any bag stays in the machine") {
    constexpr int sure = 5000;  // POINTs
    globals::reset();
    TestWorld world;
    for (int i = 0; i < 12; i++) scr_itemget(item::dark_candy);
    while (scr_pocketspace() > 0) scr_itemget(item::dark_candy);
    const Ref<obj_ch3_gachapon> machine = make<obj_ch3_gachapon>();
    for (int i = 0; i < 12; i++) draw_a_ball(world, machine, sure);
    CHECK(gold_won() == 2);  // the armour
    CHECK(global::flag[flag_points] == 1000);

    for (int i = 0; i < 12; i++) scr_itemremove(item::dark_candy);
    for (int i = 0; i < 3; i++) draw_a_ball(world, machine, sure);
    CHECK(gold_won() == 5);
    CHECK(scr_itemcheck(item::revive_mint) == 1);
    CHECK(same(obj_ch3_gachapon::gold_chance(sure), 0));
    globals::reset();
}
