// Tests the host's encore, a battle that can be neither won nor lost.
#include <doctest/doctest.h>

#include "battle/controller.hpp"
#include "core/globals.hpp"
#include "enemies/darud/encore/host.hpp"
#include "party/party.hpp"
#include "rooms/tests.hpp"
#include "tests/battle/fighter.hpp"

TEST_CASE("a hero who falls in the host's encore stands again at the party's next turn") {
    constexpr int frames = 6000;
    for (const int encounter : {133, 134, 135}) {
        Fighter fighter(encounter, 5);
        int turns = 0, fallen = 0;
        bool chose = false;
        // The battle hasn't begun in the first frames, so the loop may not stop for that until a
        // turn has been counted.
        for (int i = 0; i < frames && (global::fighting || turns == 0); i++) {
            fighter.manner = Fighter::gives_up;
            fighter.frame();
            REQUIRE(world::room() == room_battletest);  // any other room means a defeat
            const bool chooses = exists<obj_battlecontroller>() && scr_isphase(Phase::menu) && the<obj_darud_board4_enemy>();
            // True just in the first frame of each menu: `chose` still holds the previous frame's
            // value, and the exchange sets it at once. Later frames of the same menu find it true.
            if (chooses && !std::exchange(chose, chooses)) {
                turns++;
                for (const int slot : slots) CHECK(stands(slot));
                // One hit point each, so that the next hit makes a hero fall and the following
                // menu has somebody to raise.
                Fighter::set_party_hp(1);
            }
            chose = chooses;
            if (exists<obj_battlecontroller>())
                for (const int slot : slots) fallen += !stands(slot);
        }
        INFO("encounter ", encounter);
        CHECK(turns > 0);
        if (encounter != 133) CHECK(fallen > 0);
        CHECK(fighter.lost_accesses() == 0);
    }
}
