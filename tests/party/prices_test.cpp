// What the machines of the show ask for their goods, in POINTs and in dark dollars. What they also sell stands behind these.
#include <doctest/doctest.h>

#include "party/shop/vending.hpp"
#include "tests/frame.hpp"

struct obj_shop_vending;
struct obj_shop_vending_changing;
struct obj_shop_vending_preview;

TEST_CASE("what things cost") {
    using Prices = std::vector<std::pair<int, int>>;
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
        REQUIRE(machine->item_list.size() >= it.prices.size());
        for (std::size_t i = 0; i < it.prices.size(); i++) {
            INFO(machine->item_list[i].about(), "\nNew goods stand last");
            CHECK(machine->item_list[i].points == it.prices[i].first);
            CHECK(machine->item_list[i].dark_dollars == it.prices[i].second);
        }
        globals::reset();
    }
}
