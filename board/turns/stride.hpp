// Steps and sword swings of figures on foot: Rova's piece, and the wanderers.
#pragma once

#include "board/piece.hpp"

struct Stride {
    double walkbuffer = 0, walktimer = 0;
    int picture(bool walked);  // returns which of the four pictures to show in this frame
};

// Runs a swing, which lasts 8 frames and strikes in the third. The figure stands still meanwhile. Returns true while the swing lasts.
bool swing_on_foot(obj_board_parent& who, BoardSword&, bool& canfreemove, bool begins);
