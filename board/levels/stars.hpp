// The heroes' arrival on a board: each one comes as a ring of stars that closes around the piece's place.
#pragma once

#include "board/screen_event.hpp"

Sequence come_as_star(Ref<> who, int picture);  // -1: all colours. It ends when the next one can set out
Sequence arrive_as_stars(obj_board_event&);     // all three arrive; then the player is free, and the board's song begins
