// The cellar's far end: lamps, cans and a door to knock at.
#pragma once

#include "flags/flag.hpp"

inline constexpr FlagRow flag_zone_catches{1126, 5};  // how often the party was caught in each lane around the coolers' hall
inline constexpr Flag flag_cans_dug{1105};            // number of opened cans, of six in a row
inline constexpr Flag flag_can_in_hand{1104};         // 1: the content of the last opened can was taken
inline constexpr Flag flag_knock_door{1170};          // 1: the door with a sign is there
