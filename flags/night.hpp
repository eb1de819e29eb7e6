// The nights with the sword: Rova alone at the television.
#pragma once

#include "flags/flag.hpp"

// Values of flag_sword_route (flags/show.hpp).
namespace night_is {
// clang-format off
inline constexpr int
    over = 1,            // the first night: Rova has the ice key
    ice_key_used = 2,
    over_again = 3,      // the second night: Rova has the shelter key
    at_the_shelter = 4,  // Rova has crossed the third board up to its tower
    unlocked = 5,
    won = 6;
// clang-format on
}  // namespace night_is

inline constexpr Flag flag_sent_back{1007};  // 1 until Rova is back at the console, after a defeat or a door that led out
inline constexpr Flag flag_console_without_controller{1176};

// --- The first night ---
inline constexpr Flag flag_rounds_in_the_wood{1006};  // 4: the key is there
inline constexpr Flag flag_saw_somebody{1008}, flag_saw_eyes{1009}, flag_saw_teeth{1010};

// --- The second night ---
inline constexpr Flag flag_heard_the_host{1058};  // 1: Rova has heard the host, who was alone at the end of his jetty
