// Behind the shelter's door, at the end of the nights with the sword.
#pragma once

#include "flags/flag.hpp"

inline constexpr Flag flag_heard_the_voice{1002};  // 1: the voice has nothing more to say before the battle
inline constexpr Flag flag_lunged_at_daroz{1268};
inline constexpr Flag flag_drink_in_the_dark{1278};  // 1: Daroz's drink is in front of the television, 2: Rova has it
