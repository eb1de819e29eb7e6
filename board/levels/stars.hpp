// How the three come onto a board: each as a star that closes around his place.
#pragma once

#include "board/screen_event.hpp"

Sequence come_as_star(Ref<> who, int picture);  // -1: all colours. The next one may set out when it is over
Sequence arrive_as_stars(obj_board_event&);     // all three; then the player is free, and the board's song begins
