// The halls behind the second ride, up to the plateau where the staff leaves the host.
#pragma once

#include "flags/flag.hpp"

inline constexpr Flag flag_host_on_the_phone{1236};  // 1: the party has overheard that Davi has quit

inline constexpr Flag flag_maze_chest{1004};   // 1: the chest is open, and a small figure cheers in it
inline constexpr Flag flag_maze_laughs{1005};  // 1: the audience at the upper right has seen Rova, and will laugh

inline constexpr FlagRow flag_maze_quizzes{1165, 4};  // 1: answered
inline constexpr FlagRow flag_maze_doors{1224, 2};    // 1: found, behind a television whose picture stands still

inline constexpr Flag flag_searchlight_catches{1229};
inline constexpr Flag flag_searchlights_out{1230};  // 1: switched off by a Vovazo on this visit, 2: on an earlier one

// --- Beside the road ---
inline constexpr Flag flag_first_spring{1252};        // which spring is Dedoduv Edi: 1 the left one, 2 the right one
inline constexpr Flag flag_springs_know{1251};        // progress of their story (scenes/side/spring.cpp)
inline constexpr Flag flag_light_maze_empty{1164};    // 1: a guard has come and switched everything off
inline constexpr FlagRow flag_bonus_points{1154, 7};  // 1: taken; three chests, then four coins
inline constexpr Flag flag_bonus_zone_found{1161};    // 1: the host has discovered the party there
inline constexpr Flag flag_large_chest{1162};         // 1: it is open
inline constexpr Flag flag_bonus_chests_gone{1277};   // number of chests that were carried off
inline constexpr Flag flag_bridge_room{1212};         // 2: the bridge on its screen was built, and the spikes are down
inline constexpr Flag flag_duvor{1039};               // in the closet behind the bonus zone: 1: it has rolled out of a drawer, 2: taken
