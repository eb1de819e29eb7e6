// A blushing cactus that can be pushed once. It hides a thing below it.
#pragma once

#include "board/props/block.hpp"

struct FlirtingCactus : Object<FlirtingCactus, obj_pushableblock_board> {
    FlirtingCactus();
    void draw() override;

private:
    int spinetimer = 0;
};

// The desert's cactus. It blushes when Rova comes near, and hides a key.
struct obj_board_cactus_flirt : Object<obj_board_cactus_flirt, FlirtingCactus> {
    bool pushed = false;
    FIELDS(pushed)

    void create() override;
    void step() override;
    void draw() override;
};
