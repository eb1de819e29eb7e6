// It blushes when Rova comes near, and hides a key below it. One push is all it bears.
#pragma once

#include "board/props/block.hpp"

struct obj_board_cactus_flirt : Object<obj_board_cactus_flirt, obj_pushableblock_board> {
    bool pushed = false;
    FIELDS(pushed)

    obj_board_cactus_flirt();
    void create() override;
    void step() override;
    void draw() override;

private:
    int spinetimer = 0;
};
