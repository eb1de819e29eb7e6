// The nights with the sword: Rova alone at the television.
#pragma once

#include "flags/flag.hpp"

// What flag_sword_route (flags/show.hpp) says about them.
namespace night_is {
// clang-format off
inline constexpr int
    over = 1,            // the first one: he has the ice key
    ice_key_used = 2,
    over_again = 3,      // he has the shelter key
    at_the_shelter = 4,  // the third board lies behind him
    unlocked = 5,
    won = 6;
// clang-format on
}  // namespace night_is

inline constexpr Flag flag_sent_back{1007};  // 1 until he stands before the console again: he fell, or a door threw him out
inline constexpr Flag flag_console_without_controller{1176};

// --- The first night ---
inline constexpr Flag flag_rounds_in_the_wood{1006};  // 4: the key lies there
inline constexpr Flag flag_saw_somebody{1008}, flag_saw_eyes{1009}, flag_saw_teeth{1010};

// --- The second night ---
inline constexpr Flag flag_heard_the_host{1058};  // 1: at the end of his jetty, alone
