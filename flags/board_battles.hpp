// Battles that begin on a board.
#pragma once

#include "flags/flag.hpp"

inline constexpr Flag flag_battles_begun{1011};
