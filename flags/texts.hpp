// What texts look at, and what they tell.
#pragma once

#include "flags/flag.hpp"

inline constexpr Flag flag_texts_take_their_time{6};  // 1: no new text can be hurried
inline constexpr Flag flag_texts_run{10};             // 1: the held menu button runs through them
inline constexpr Flag flag_mood{20};                  // what texts set with \M: an expression, the audience's reaction
inline constexpr Flag flag_duzazi_in_dark_style{30};  // 1: everywhere
inline constexpr Flag flag_answers_open{33};          // frames that the player has hesitated
inline constexpr Flag flag_host_pitch{1054};          // he speaks lower and lower in some scenes; 0 counts as 1
