// The weather couple.
#pragma once

#include "flags/flag.hpp"

inline constexpr Flag flag_likes_shine{1017};  // the attack that the player liked better: 0: Dezoda's rain, 1: Rerozi's sunshine
