/*
 * Plays the quiz battle with an automatic player and collects the letters of each question in one
 * long list. The run ends as soon as a question with three letters has come up, or after 2500
 * frames. The second test starts a fresh encounter for each value of the paintings flag and reads
 * the mercy the enemy begins with.
 */
#include <doctest/doctest.h>

#include "core/globals.hpp"
#include "enemies/vuvozoz/vuvozoz.hpp"
#include "flags/city.hpp"
#include "party/party.hpp"
#include "tests/battle/fighter.hpp"

struct obj_tm_quizzap;

TEST_CASE("Vuvozoz never asks for the same letter twice in a row, and one quarter is always free") {
    constexpr int challenge = 89, all_letters = 4;
    Fighter fighter(challenge, 11);
    fighter.manner = Fighter::befriends;  // moves into the free quarter
    std::vector<int> said;
    Handle asked;
    std::size_t longest = 0;
    for (int frame = 0; frame < 2500 && longest < 3; frame++) {
        fighter.frame();
        // Passes with 0 or 3 zaps, but not with 1, 2 or 4, as 4 % 3 is 1. With 3 there is one for
        // each quarter but the free one.
        CHECK(count<obj_tm_quizzap>() % (all_letters - 1) == 0);
        const Ref<obj_tm_quizzler> question = the<obj_tm_quizzler>();
        // A question stays for many frames. Comparing handles makes sure that its letters are
        // added only once.
        if (!question || question->handle() == asked) continue;
        asked = question->handle();
        longest = std::max(longest, question->letters.size());
        said.insert(said.end(), question->letters.begin(), question->letters.end());
    }
    CHECK(longest == 3);
    // Also compares the last letter of one question with the first of the next, because all of
    // them are in one list.
    CHECK(std::ranges::adjacent_find(said) == said.end());
    CHECK(fighter.hits <= 2);
}

TEST_CASE("an enemy whose paintings the player has sorted begins with more mercy") {
    constexpr int at_work = 189;
    for (const auto& [sorted, mercy] : {std::pair{0, 0}, {1, 100}, {2, 50}}) {
        Fighter fighter(at_work);
        // Set before the enemy exists, since its starting mercy is what the test reads.
        global::flag[flag_paintings_sorted] = sorted;
        while (!exists<obj_vozova_reroriz_enemy>()) fighter.frame();
        CHECK(global::enemy[0].mercy == mercy);
    }
}
