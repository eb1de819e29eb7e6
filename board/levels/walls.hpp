// A wall that is seen. Stories build it on their own screen, also while another one is shown.
//
//     shut = board_wall(*this, 5, 7, spr_board_bricktile);
#pragma once

#include "board/screen_event.hpp"

Ref<obj_board_solid> board_wall(const obj_board_event&, double column, double row, Sprite looks);
