/*
 * Plays the battle against Rozozi from the same seed with different limits on the spades, and
 * compares how many turns it takes. The test changes the running battle between frames: it refills
 * the party and lowers the buttons' spade power before the next frame can use it. The second test
 * makes a yarn ball by its type's name and lets it hit Duzazi, once standing and once down.
 */
#include <doctest/doctest.h>

#include "battle/bullets/bullets.hpp"
#include "battle/bullets/soul.hpp"
#include "battle/menus/act_buttons.hpp"
#include "core/globals.hpp"
#include "enemies/rozozi/rozozi.hpp"
#include "party/party.hpp"
#include "tests/battle/fighter.hpp"

// Rozozi is never hurt. The fewer spades the party catches, the more turns the battle takes.
TEST_CASE("Rozozi's battle is won however few spades the party catches, but takes more turns") {
    constexpr long longest = 60000;  // frames
    int with_more = 0;               // turns
    for (const int spades : {3, 1, 0}) {
        Fighter fighter(114, 4);
        int turns = 0;
        while (global::fighting == 0) fighter.frame();
        while (global::fighting != 0 && fighter.frames < longest) {
            Fighter::set_party_hp(900);
            if (const Ref<obj_rozozi_ch3_enemy> enemy = the<obj_rozozi_ch3_enemy>()) {
                // Copied while the enemy exists, so the last turn number is still known after the
                // battle has removed it.
                turns = enemy->turn;
                CHECK(global::enemy[0].hp == 1);
            }
            // Only ever lowers the value: with a limit of 1, a power of 3 becomes 1 and a power of
            // 0 stays 0.
            if (const Ref<obj_act_buttons> buttons = the<obj_act_buttons>()) buttons->spadepower = std::min(buttons->spadepower, spades);
            fighter.frame();
        }
        INFO(spades, " spades a turn: ", turns, " turns, ", fighter.where());
        CHECK(global::fighting == 0);
        CHECK(turns >= (spades == 3 ? 5 : spades == 1 ? 8 : 10));
        // exchange() returns the turns of the run before and stores this one's. The limits must
        // therefore stay in falling order; the first run is compared with 0.
        CHECK(turns > std::exchange(with_more, turns));
        CHECK(fighter.lost_accesses() == 0);
    }
}

TEST_CASE("a yarn ball ends at Duzazi, and flies on if he is down") {
    Fighter fighter(114, 4);
    while (!exists<obj_rozozi_ch3_enemy>() || !exists<obj_heart>()) fighter.frame();
    Type* const yarn = Type::named("obj_rozozi_yarnball");
    REQUIRE(yarn);
    for (const double left : {90.0, 0.0}) {
        global::hp[who::duzazi] = left;
        const Ref<obj_collidebullet> ball = make(*yarn, 320, 170).as<obj_collidebullet>();
        REQUIRE(ball);
        ball->hits();
        // The reference turns false once the ball is destroyed. With 90 HP the ball must be gone
        // after the hit, with 0 it must still exist.
        CHECK(static_cast<bool>(ball) == (left <= 0));
    }
}
