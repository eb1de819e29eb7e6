// The halls behind the second ride, up to the plateau where the host's people leave him.
#pragma once

#include "flags/flag.hpp"

inline constexpr Flag flag_host_on_the_phone{1236};  // 1: Davi has quit, and he isn't the first

inline constexpr Flag flag_maze_chest{1004};   // 1: somebody cheers in it
inline constexpr Flag flag_maze_laughs{1005};  // 1: the audience at the upper right has seen Rova, and will laugh

inline constexpr FlagRow flag_maze_quizzes{1165, 4};  // 1: answered
inline constexpr FlagRow flag_maze_doors{1224, 2};    // 1: found, behind a television whose picture stands still

inline constexpr Flag flag_searchlight_catches{1229};
inline constexpr Flag flag_searchlights_out{1230};  // a Vovazo has come along and switched them off: 1 on this visit, 2 before it

// --- Beside the road ---
inline constexpr Flag flag_first_spring{1252};        // who is Dedoduv Edi: 1 the left spring, 2 the right one
inline constexpr Flag flag_springs_know{1251};        // how far their story has been carried (scenes/side/spring.cpp)
inline constexpr Flag flag_light_maze_empty{1164};    // 1: a guard has come, and switched everything off
inline constexpr FlagRow flag_bonus_points{1154, 7};  // 1: taken. Three chests, then four coins
inline constexpr Flag flag_bonus_zone_found{1161};    // 1: the host knows it, too
inline constexpr Flag flag_large_chest{1162};         // 1: it is open
inline constexpr Flag flag_bonus_chests_gone{1277};   // how many were carried off
inline constexpr Flag flag_bridge_room{1212};         // 2: a bridge was built on its screen, and the spikes are down
inline constexpr Flag flag_duvor{1039};               // in the closet behind the bonus zone: 1 it has rolled out of a drawer, 2 taken
