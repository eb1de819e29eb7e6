// Numbers that count up to a trophy.
#pragma once

#include "flags/flag.hpp"

inline constexpr FlagRow flag_trophy_5{932, 2}, flag_trophy_6{934, 2}, flag_trophy_8{937, 2};
inline constexpr Flag flag_hits_taken{936}, flag_chests_opened{939};
