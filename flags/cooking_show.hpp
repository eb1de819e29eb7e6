// The cooking show in the halls, and its uninvited cook.
#pragma once

#include "flags/flag.hpp"

inline constexpr Flag flag_cook{1148};         // 0: nobody has met him, 1: he stands at the counter with his two lovers, 2: all three have gone
inline constexpr Flag flag_cook_fought{1059};  // how it ended; above 0 the weather pair is free
inline constexpr Flag flag_old_buttons{1710};  // 1: Rozozi's buttons are those of earlier days
