// The cliffs around the walking couch.
#pragma once

#include "flags/flag.hpp"

inline constexpr Flag flag_couch_walks{1021};                         // 1 once it has gone for a walk
inline constexpr Flag flag_couch_chest{1101};                         // 0 under the dust, 1 found, 2 opened
inline constexpr Flag flag_couch_popped_up{1102};                     // 1: the cardboard figure has popped up
inline constexpr Flag flag_couch_run_hint{1258};                      // 1: the player was told about running
inline constexpr Flag flag_duzazi_hint{1260}, flag_daroz_hint{1261};  // 1: heard
inline constexpr Flag flag_couch_road_talked{734};                    // 1: the talk on the last cliff came to its end
inline constexpr FlagRow flag_couch_coins{1520, 38};                  // 1: taken; coins on the slides
inline constexpr Flag flag_couch_coins_counted{1558};                 // 1: a friend has said how many coins Rova has caught
