// What the pieces of a board carry with them.
#pragma once

#include "flags/flag.hpp"

inline constexpr Flag flag_hookshot{1026};  // 1: Rova and Daroz have one
