// The third board and its tower.
#pragma once

#include "flags/flag.hpp"

inline constexpr Flag flag_city_is_weeded{1052};  // 1: Daroz no longer looks for grass
