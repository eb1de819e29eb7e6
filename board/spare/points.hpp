// Words that nothing in the game says now. They are whole: who needs one finds it here, and may move it back.
#pragma once

#include "board/points.hpp"

void scr_board_score_set(int value);  // at once, and the round's points stay as they are
