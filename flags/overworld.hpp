// Walking about.
#pragma once

#include "flags/flag.hpp"

inline constexpr Flag flag_menu_shut{7};      // 1: the field menu stays closed
inline constexpr Flag flag_door_pause{21};    // frames that the player stands still behind a door, -10: none
inline constexpr Flag flag_silent_steps{31};  // 1: the player's feet make no sound
inline constexpr Flag flag_run_hint{1259};    // 1: told that one can run over glowing tiles
