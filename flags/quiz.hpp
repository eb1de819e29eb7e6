// The host's quizzes on the boards.
#pragma once

#include "flags/flag.hpp"

inline constexpr Flag flag_quiz_right{1019};     // of the last quiz, all three contestants together
inline constexpr Flag flag_kid_asked{1083};      // 1: the kid's name has been asked for
inline constexpr Flag flag_kid_name{1073};       // the name that Duzazi gave the kid, as the index of the answer
inline constexpr Flag flag_machine_thrown{226};  // like flag_machine_kept, from an earlier chapter's save; both 0: the quiz invents a machine
inline constexpr Flag flag_machine_kept{435};
