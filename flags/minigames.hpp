// The show's challenges.
#pragma once

#include "flags/flag.hpp"

inline constexpr Flag flag_challenge_points{1118};  // POINTs of the last challenge; its results screen counts them down
inline constexpr Flag flag_tallest_stack{1242};     // tallest stack ever thrown at a guest
inline constexpr Flag flag_kitchen_lasers{1265};    // 1: the player has seen them
inline constexpr Flag flag_chef_losses{1089}, flag_band_losses{1096}, flag_arena_losses{1080};

// The best so far; ranks as in show/ranks.hpp.
inline constexpr Flag flag_chef_score{1193}, flag_concert_score{1195}, flag_arena_score{1197};
inline constexpr Flag flag_chef_rank{1194}, flag_concert_rank{1196}, flag_arena_rank{1198};
inline constexpr Flag flag_arena_time{1234};  // in seconds, of the best score
