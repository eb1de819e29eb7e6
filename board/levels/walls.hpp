// Builds a visible wall on the event's own screen, even while another one is shown.
//
//     shut = board_wall(*this, 5, 7, spr_board_bricktile);
#pragma once

#include "board/screen_event.hpp"

Ref<obj_board_solid> board_wall(const obj_board_event&, double column, double row, Sprite looks);

// Makes an invisible wall of this many cells, for a door or a machine that the map has drawn. `addressed` is called when confirm is pressed in front of it.
Ref<obj_board_solid> answering_wall(double x, double y, double columns, double rows, std::function<void()> addressed);
// Make an invisible wall, or ground that pieces can walk on, that shows a text when it is addressed.
Ref<> readable_wall(double x, double y, double columns, double rows, const Talk&);
Ref<> readable_ground(double x, double y, double columns, double rows, const Talk&);
