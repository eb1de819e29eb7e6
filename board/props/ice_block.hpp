// A block of ice, made by the deer's spell. It can be pushed, and melts when its screen is left. On a plate that it holds down it lights up. It
// breaks if it would shut Rova in.
#pragma once

#include "board/props/block.hpp"

struct obj_board_iceblock : Object<obj_board_iceblock, obj_pushableblock_board> {
    obj_board_iceblock();
    void step() override;
    void screen_left() override { destroy(); }

private:
    bool shuts_rova_in() const;
    int rests_for = 0;  // frames
};
void freeze_to_block(double x, double y);  // on the cell of a figure at this place
void ice_shards(double x, double y);
