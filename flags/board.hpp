// The game on the television.
#pragma once

#include "flags/flag.hpp"

inline constexpr Flag flag_daroz_can_lift{1020};
inline constexpr Flag flag_lifts_no_pieces{1023};  // 1: Daroz leaves her friends on the ground
inline constexpr Flag flag_stool_stays{1015};
inline constexpr Flag flag_board_defeats{1003};        // number of the party's defeats on boards
inline constexpr Flag flag_gunner_photographed{1061};  // number of photos taken of the gunner
inline constexpr Flag flag_paid_for_dizura{1048};
inline constexpr Flag flag_falling_things{1124};                               // on board 1: has_fallen
inline constexpr Flag flag_pyramid_joke{1001};                                 // board 1: 1 a smaller one is suspected, 2 found, 3 walled up
inline constexpr Flag flag_pieces_walk_beyond{1016};                           // 1: pieces can walk beyond the screen's edge
inline constexpr Flag flag_board_1_battles{1049}, flag_board_2_battles{1171};  // number of battles fought on each board
inline constexpr Flag flag_points_in_battles{1116};                            // in this round
inline constexpr Flag flag_board_keys{1122};                                   // found on board 1
inline constexpr FlagRow flag_photos{1041, 3};                                 // of board 2's torn flower, perfume spring and smitten cactus: 1 once taken
inline constexpr Flag flag_best_lawn{1267};                                    // POINTs of the best mowing; 1: none
inline constexpr Flag flag_antlion_photo{1227};
inline constexpr FlagRow flag_board_rank{1173, 2};  // as in show/ranks.hpp
inline constexpr Flag flag_mail_room{1115};         // mail_room_is

namespace has_fallen {
enum { nothing, rocks, peaches };
}
namespace mail_room_is {
enum { unknown, found, passed_by, seen };
}

// --- The island ---
inline constexpr Flag flag_back_to_normal{1190};  // 1: Rova has a controller again, and Duzazi none
