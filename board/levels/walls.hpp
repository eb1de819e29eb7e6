// A wall that is seen. Stories build it on their own screen, also while another one is shown.
//
//     shut = board_wall(*this, 5, 7, spr_board_bricktile);
#pragma once

#include "board/screen_event.hpp"

Ref<obj_board_solid> board_wall(const obj_board_event&, double column, double row, Sprite looks);

// Unseen, so many cells large: a door or a machine that the map has drawn, and what happens when somebody presses confirm in front of it.
Ref<obj_board_solid> answering_wall(double x, double y, double columns, double rows, std::function<void()> addressed);
// These have words for whoever asks. The ground is walked on.
Ref<> readable_wall(double x, double y, double columns, double rows, const Talk&);
Ref<> readable_ground(double x, double y, double columns, double rows, const Talk&);
