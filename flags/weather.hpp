// The weather couple.
#pragma once

#include "flags/flag.hpp"

inline constexpr Flag flag_likes_shine{1017};  // whose attack the player liked better: 0 her rain, 1 his sunshine
