// The wild west behind the show.
#pragma once

#include "flags/flag.hpp"

inline constexpr Flag flag_first_ride{1125};      // 1: they were called onto the stage, 2: and talked about it
inline constexpr Flag flag_second_ride{1232};     // 1: ... and once more, further on
inline constexpr Flag flag_hay_eaten{1153};       // who has had some of it with Duzazi
inline constexpr Flag flag_cell_moss_eaten{106};  // in the first chapter: then Daroz knows what such things taste of
inline constexpr Flag flag_moss_shared{922};
inline constexpr Flag flag_star_walker_was_it{1240};  // 1: he has told them, backstage
