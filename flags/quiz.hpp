// The host's quizzes on the boards.
#pragma once

#include "flags/flag.hpp"

inline constexpr Flag flag_quiz_right{1019};     // of the last quiz, all three contestants together
inline constexpr Flag flag_kid_asked{1083};      // 1: the kid's name has been asked for
inline constexpr Flag flag_kid_name{1073};       // what Duzazi called him: the answer's place
inline constexpr Flag flag_machine_thrown{226};  // both 0: nobody in this game ever built a machine
inline constexpr Flag flag_machine_kept{435};
