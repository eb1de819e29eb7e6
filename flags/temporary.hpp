// Flags that last until the title screen or the program's end. Saves don't contain them.
// All of them are in this file, so that no two parts of the game use the same number:
//     global::tempflag[temp::coolers_are_fought] = 1;
#pragma once

#include "flags/flag.hpp"

namespace temp {
// The step at which a scene begins if it was interrupted before, or is tested in debug mode. Each scene has its own numbers.
inline constexpr TempFlag scene_begins_at{90};
inline constexpr int before_the_knights_sword = 4, with_the_mantle = 1;

// --- Defeats ---
inline constexpr TempFlag defeats_are_short{3};
inline constexpr TempFlag knight_is_fought{93}, knight_has_won{91};  // 1 from the confrontation until a new game or a load; number of his victories
inline constexpr TempFlag coolers_are_fought{92};
inline constexpr TempFlag knight_was_weakened{96};
inline constexpr TempFlag cook_has_asked{94};   // number of times that the cook has asked for a battle since he came to the buffet
inline constexpr TempFlag host_has_played{62};  // number of the host's games so far: a retry after a defeat continues his plan

// --- What other chapters leave behind ---
inline constexpr TempFlag came_from_the_menu{10};  // 1: the player came with a finished file
inline constexpr TempFlag chapter_skips{38};       // for the chapters 1 to 3: 1: the chapter can be skipped
inline constexpr TempFlag skip_of_chapter_3 = chapter_skips + 2;
inline constexpr TempFlag prize_in_the_cliff{36};
inline constexpr int prize_is_armor = 1, prize_is_weapon = 2, prize_is_taken = 3;
inline constexpr TempFlag knows_courage{5}, knows_red_buster{6}, knows_dual_heal{7};

// --- Along the way ---
inline constexpr TempFlag duvor_carried_for{50}, duvor_silent_for{51};  // frames
inline constexpr TempFlag straight_from_console{52};  // 1: Rova comes from the console, so the board below the city begins with heart_arrival()
inline constexpr TempFlag fell_in_the_ice{53};        // 1: the console leads back to its door
inline constexpr TempFlag lit_by{95};                 // the lamp that caught Rova in the first guard room: 1 still, 2 moving
inline constexpr TempFlag way_home_is_told{97}, open_door_is_told{88};
inline constexpr TempFlag dead_end_is_told{99}, wall_is_explained{89}, kitchen_is_back{87};
inline constexpr TempFlag maze_is_beside_the_way{86}, stage_is_far_back{85}, halls_lead_back{60};
inline constexpr TempFlag lamps_have_caught{61};     // number of times that the lamps have caught the party: the friends explain them twice
inline constexpr TempFlag left_with_the_houses{98};  // 1: Daroz was left with the houses and has to run

// --- Debugging ---
inline constexpr TempFlag boxes_without_frame{19};
inline constexpr TempFlag test_takes_part{20}, test_patterns{23}, test_was_here{26}, test_difficulty{27};  // rows of three, one for each enemy, and two marks
}  // namespace temp
