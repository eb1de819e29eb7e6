// The halls behind the second ride, up to the plateau where the host's people leave him.
#pragma once

#include "flags/flag.hpp"

inline constexpr Flag flag_host_overheard{1236};  // 1: Davi has quit, and he isn't the first

inline constexpr Flag flag_maze_chest{1004};   // 1: somebody cheers in it
inline constexpr Flag flag_maze_laughs{1005};  // 1: the audience at the upper right has seen Rova, and will laugh

inline constexpr FlagRow flag_maze_quizzes{1165, 4};  // 1: answered
inline constexpr FlagRow flag_maze_doors{1224, 2};    // 1: found, behind a television whose picture stands still

inline constexpr Flag flag_searchlight_catches{1229};
inline constexpr Flag flag_searchlights_out{1230};  // a Vovazo has come along and switched them off: 1 on this visit, 2 before it
