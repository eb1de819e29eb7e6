// Grades a battle on a board: three counts compared with the encounter's goals, a rank, and POINTs.
#pragma once

#include <array>
#include <vector>

#include "core/language.hpp"

struct BattleGrade {
    struct Row {
        int tier;  // 1 is best, 5 worst
        Text words;
        Colour colour;
    };
    Row turns, hurt, tp;
    int rank;  // show/ranks.hpp
    int points;
};
BattleGrade grade_battle(int turns, int hurt, double tp);  // compares with the last encounter's goals

namespace global {
extern std::array<int, 31> battlegrade;  // ranks: ten battles of board 1, then those of board 2. Not saved
}
inline constexpr int battles_a_board = 10;
std::vector<int> ranks_of_board(int board, int fought);
