// What stories build, on the event's own screen, also while another one is shown: a wall that is seen.
//
//     shut = board_wall(*this, 5, 7, spr_board_bricktile);
#pragma once

#include "board/screen_event.hpp"

draw::Point cell_near(const obj_board_event&, double column, double row);  // row 8 is the first of the screen below
Ref<obj_board_solid> board_wall(const obj_board_event&, double column, double row, Sprite looks);
