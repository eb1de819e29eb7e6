// Chests and other places that the player has emptied. Rooms and boards use the names: `has itemflag=flag.cooler_chest`.
#pragma once

#include "flags/flag.hpp"

inline constexpr Flag flag_castle_cliff_chest{142}, flag_light_maze_chest{104};
inline constexpr Flag flag_after_the_board_chest{1067};
inline constexpr Flag flag_trashy_chest{1100}, flag_cooler_chest{1138}, flag_mystery_chest{1139}, flag_vovazo_chest{1140};
inline constexpr Flag flag_daroz_bridge_chest{1213};
inline constexpr FlagRow flag_first_trash_cans{1202, 5};
inline constexpr Flag flag_left_trash_can{1207}, flag_middle_trash_can{1209}, flag_right_trash_can{1253};
inline constexpr Flag flag_practice_treasure{1501}, flag_practice_coin{1502};  // in the test rooms
