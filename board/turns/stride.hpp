// How somebody on foot moves his legs and swings his sword. Rova's piece does, and those who only wander about.
#pragma once

#include "board/piece.hpp"

struct Stride {
    double walkbuffer = 0, walktimer = 0;
    int picture(bool walked);  // of four, in this frame
};

// A swing lasts 8 frames and strikes in the third; he stands still meanwhile. True while it lasts.
bool swing_on_foot(obj_board_parent& who, BoardSword&, bool& canfreemove, bool begins);
