// The player's settings.
#pragma once

#include "flags/flag.hpp"

inline constexpr Flag flag_simple_effects{8};                                                  // 1: effects don't glitter or flash
inline constexpr Flag flag_auto_run{11};                                                       // 1: runs unless the button is held
inline constexpr Flag flag_no_shaking{12};                                                     // 1: the picture never shakes
inline constexpr Flag flag_effects_volume{15}, flag_music_volume{16}, flag_master_volume{17};  // 0 to 1
inline constexpr Flag flag_first_language{912};                                                // can come from an earlier chapter's save
