// Flags that texts read and write.
#pragma once

#include "flags/flag.hpp"

inline constexpr Flag flag_texts_take_their_time{6};  // 1: new texts can't be hurried
inline constexpr Flag flag_texts_run{10};             // 1: texts run through while the menu button is held
inline constexpr Flag flag_mood{20};                  // set by texts with \M: an expression, the audience's reaction
inline constexpr Flag flag_duzazi_in_dark_style{30};  // 1: Duzazi speaks in the dark world's style everywhere
inline constexpr Flag flag_hesitation{33};            // frames before the latest answer
inline constexpr Flag flag_host_pitch{1054};          // pitch of the host's voice, lower and lower in some scenes; 0 counts as 1
