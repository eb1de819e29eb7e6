/*
 * Sets an encounter's goals by hand and compares the tiers, rank and points that grade_battle
 * returns for several results with the expected ones.
 */
#include <doctest/doctest.h>

#include "battle/encounters.hpp"
#include "board/battles/grade.hpp"
#include "show/ranks.hpp"

TEST_CASE("a battle on a board is graded by the encounter's goals") {
    global::rank1turns = 4;
    global::rank1tp = 200;
    global::rank1hurtcount = 2;
    // The points fit (15 - sum of the tiers) * 80 / 3, rounded: tiers 1, 1 and 2 give 11 * 80 / 3
    // = 293. TP counts as a share of the goal, so 191 of 200 is 95.5%.
    const struct {
        int turns, hurt;
        double tp;
        std::array<int, 3> tiers;
        int rank, points;
    } cases[] = {
        {4, 2, 191, {1, 1, 1}, rank::T, 320},  // the first hits are free
        {4, 2, 190, {1, 1, 2}, rank::S, 293},  // exactly 95% isn't above it
        {5, 4, 171, {2, 2, 2}, rank::A, 240}, {6, 7, 101, {3, 3, 3}, rank::B, 160}, {7, 3, 100, {4, 2, 4}, rank::B, 133},
        {8, 3, 100, {5, 2, 4}, rank::C, 107}, {7, 8, 100, {4, 4, 4}, rank::Z, 80},  {15, 22, 40, {5, 5, 5}, rank::Z, 0},
    };
    for (const auto& it : cases) {
        const BattleGrade grade = grade_battle(it.turns, it.hurt, it.tp);
        INFO(it.turns, " turns, hurt ", it.hurt, " times, ", it.tp, " TP");
        CHECK(std::array{grade.turns.tier, grade.hurt.tier, grade.tp.tier} == it.tiers);
        CHECK(grade.rank == it.rank);
        CHECK(grade.points == it.points);
    }
}
