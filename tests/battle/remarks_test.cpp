/*
 * Plays whole encounters, and reads the global message texts to see that the enemies vary what
 * they say. The first test samples the battle message once per menu phase and counts how often
 * each usual remark came up. The second calls daroz_poses() three times on one enemy and compares
 * the messages it leaves behind.
 */
#include <doctest/doctest.h>

#include <set>

#include "battle/monsters.hpp"
#include "battle/state.hpp"
#include "core/globals.hpp"
#include "enemies/zavuvo/zavuvo.hpp"
#include "tests/battle/fighter.hpp"
#include "text/messages.hpp"

TEST_CASE("no enemy repeats a remark before all its others were shown") {
    constexpr int vovazo = 56, zezeruv = 59, rounds = 14;
    // 112 and 122 have two enemies of the type. 120 has one, and the remark of another enemy can replace its own.
    for (const auto& [type, encounter] : {std::pair{vovazo, 112}, {zezeruv, 122}, {vovazo, 120}}) {
        Fighter fighter(encounter);
        fighter.manner = Fighter::gives_up;
        std::vector<std::pair<std::string, int>> heard;
        for (const Text& remark : monster_row(type)->remarks.usual) heard.emplace_back(remark(), 0);
        bool chose = false;
        for (int turns = 0; turns < rounds && fighter.frames < 20000;) {
            // Refilled before each frame, so that the party lasts through all the rounds.
            Fighter::set_party_hp(9000);
            fighter.frame();
            const bool chooses = global::fighting && scr_isphase(Phase::menu);
            // Lets through only the first frame of each menu phase. exchange() returns the old
            // value and stores the new one, so on the second frame of the same menu chose is
            // already true and the loop continues.
            if (!chooses || std::exchange(chose, chooses)) {
                chose = chooses;
                continue;
            }
            if (++turns == 1) continue;  // the encounter's opening text
            // A text that isn't among the usual remarks leaves all counts as they are.
            for (auto& [remark, times] : heard) times += remark == global::battlemsg;
            const auto [least, most] = std::ranges::minmax_element(heard, {}, &std::pair<std::string, int>::second);
            // With three remarks, counts of 1, 1, 0 pass, but 2, 1, 0 fail: one came again while
            // another was still unheard.
            CHECK(most->second <= least->second + 1);
        }
    }
}

TEST_CASE("Daroz spoils each of three photos in another way") {
    for (unsigned seed = 1; seed <= 4; seed++) {
        Fighter fighter(111, seed);
        while (!exists<obj_zavuvo_enemy>()) fighter.frame();
        std::set<std::string> ways;
        for (int photo = 0; photo < 3; photo++) {
            the<obj_zavuvo_enemy>()->daroz_poses();
            ways.insert(global::msg[0]);
        }
        // The set drops duplicates, so its size is 3 only if no two messages were equal.
        CHECK(ways.size() == 3);
    }
}
