// The arena behind rank door A.
#pragma once

#include "flags/flag.hpp"

inline constexpr Flag flag_arena_ending{1081};     // 1 to 3: the ending of the last game
inline constexpr Flag flag_arena_door_paid{1189};  // 1: Zezeruv has let the party through
inline constexpr Flag flag_arena_won{1220};        // 1: Rova has won here at least once
