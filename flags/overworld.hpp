// Walking in the overworld.
#pragma once

#include "flags/flag.hpp"

inline constexpr Flag flag_menu_shut{7};      // 1: the field menu can't be opened
inline constexpr Flag flag_door_pause{21};    // frames that the player stands still behind a door; -10: no pause
inline constexpr Flag flag_silent_steps{31};  // 1: the player's feet make no sound
inline constexpr Flag flag_run_hint{1259};    // 1: the player was told about running on glowing tiles
