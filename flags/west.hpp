// The wild west behind the show.
#pragma once

#include "flags/flag.hpp"

inline constexpr Flag flag_first_ride{1125};      // 1: the party was called onto the stage, 2: and has talked about it
inline constexpr Flag flag_second_ride{1232};     // 1: the party was called once more, further on
inline constexpr Flag flag_hay_eaten{1153};       // 1: Rova has eaten some of it, 2: the party has shared it
inline constexpr Flag flag_cell_moss_eaten{106};  // in the first chapter's prison; 1: Rova has eaten it
inline constexpr Flag flag_moss_shared{922};
inline constexpr Flag flag_star_walker_was_it{1240};  // 1: the star walker has told the party, backstage
