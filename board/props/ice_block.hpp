// What the deer's spell has frozen can be pushed, and melts when its screen is left. On a plate it lights up: there it does something.
#pragma once

#include "board/props/block.hpp"

struct obj_board_iceblock : Object<obj_board_iceblock, obj_pushableblock_board> {
    obj_board_iceblock();
    void step() override;
    void screen_left() override { destroy(); }
};
void freeze_to_block(double x, double y);  // on the cell where somebody stood there
void ice_shards(double x, double y);
