// Tools that the pieces on a board carry.
#pragma once

#include "flags/flag.hpp"

inline constexpr Flag flag_hookshot{1026};  // 1: Rova and Daroz have one
