// The cooking show in the halls, and its uninvited cook.
#pragma once

#include "flags/flag.hpp"

inline constexpr Flag flag_cook{1148};         // 0: not met, 1: he is at the counter with his two lovers, 2: all three have left
inline constexpr Flag flag_cook_fought{1059};  // outcome of the battle; above 0: the weather couple is free
inline constexpr Flag flag_old_buttons{1710};  // 1: Rozozi has the buttons of the earlier chapters
