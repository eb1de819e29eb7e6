// The closets behind the taped door.
#pragma once

#include "flags/flag.hpp"

inline constexpr Flag flag_closet_1_open{1094}, flag_closet_2_open{1095}, flag_closet_3_open{1231};  // 1: unlocked
inline constexpr Flag flag_closet_1_screens{1133}, flag_closet_2_screens{1134};                      // 1: its televisions have been on
inline constexpr Flag flag_closet_1_console{1090};                                                   // 1: the first console can be used
inline constexpr Flag flag_closet_1_sword{1091};                                                     // 1: Rova has had one there, 2: Daroz has seen it
inline constexpr Flag flag_closet_1_near_misses{1262};                                               // tries with the right digits in the wrong order

inline constexpr Flag flag_closet_3_board{1150};   // 1: the television is on, 1.5: the pieces are in the first room, 2: out of it, 3: over the bridge
inline constexpr Flag flag_closet_3_camera{1244};  // 1: one of the pieces has the camera
inline constexpr Flag flag_closet_3_photos{1245};  // taken with this film

// The talk between the first two closets. An answer's flag is 0 until the question is asked, then the index of the answer plus 1.
inline constexpr Flag flag_closet_talk{1214};     // 1: with Daroz, 2: with Duzazi, 3: with neither; there is no second talk
inline constexpr Flag flag_closet_daroz{1215};    // 1 Rova is no dream, 2 her friends are real, 3 sucks to be her
inline constexpr Flag flag_closet_duzazi{1216};   // 1 it's fine to take it easy, 2 stay on task
inline constexpr Flag flag_festival_treat{1217};  // 1 Rova isn't going with Daroz, 2 says it's from Rova, 3 of course
inline constexpr Flag flag_festival_with{1218};   // 1: Zideza, 2: Duzazi, 3: Dazaze, 4: Rova isn't going
inline constexpr Flag flag_host_overheard{1208};  // the host on his stage, after the second board: 1: overheard by all three, 2: Rova has sat beside him
