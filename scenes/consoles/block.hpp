// One block in two rooms. Both televisions show the same world, the second one seven columns further to the right. In
// the overlap, the block is visible in both.
#pragma once

#include "board/props/block.hpp"
#include "core/globals.hpp"
#include "flags/consoles.hpp"
#include "gfx/markers.hpp"
#include "scenes/consoles/console_room.hpp"

struct obj_block_room : Object<obj_block_room, obj_console_room> {
protected:
    static constexpr double right_of_first = -128, below_first = 32;  // offset of the same cell in the second room
    static constexpr double out_of_here = -999;                       // x of a block that is in the other room
    static constexpr int plates = 0, fallen = 1, open = 2;            // flag_block
    static constexpr draw::Point home{256, 192};                      // in the first room

    Ref<obj_pushableblock_board> block;

    void create() override;
    Ref<obj_pushableblock_board> put_block(double x, double y);
    // Saves the block's position for both rooms, once the block has come to rest.
    void remember_block(double dx = 0, double dy = 0);
    void draw_hint(int picture, double x, double y, int ahead);
    int hinted = 0;  // frames
};
