/*
 * Swaps a cell of water between blocked and open: step() compares whether a plank touches it with
 * the answer of the frame before, and on a change destroys or makes the solid on it.
 */
#include "board/props/water_tile.hpp"

#include "board/layers.hpp"
#include "pictures/board.hpp"
#include "pictures/shapes.hpp"

obj_board_watertile::obj_board_watertile() {
    mask = shape_cell;
    xscale = yscale = 1;
    depth = layer::board_floor;
}

void obj_board_watertile::create() { mysolid = make<obj_board_solid>(x, y); }

void obj_board_watertile::step() {
    if (!active) return;
    const bool was_occupied = occupied;
    occupied = static_cast<bool>(touching<obj_board_bridge_placed>(*this));
    // Without this exit, an uncovered tile would make another solid in each frame.
    if (occupied == was_occupied) return;
    if (occupied && mysolid) mysolid->destroy();
    if (!occupied) mysolid = make<obj_board_solid>(x, y);
    scr_board_gridreset();
}

void obj_board_watertile::draw() {
    if (!active) return;
    waterindex += 0.125;
    draw::sprite(spr_board_shallowwater, waterindex, x, y, {2, 2, 0, colour::white, 1});
}

void obj_board_watertile::destroyed() {
    if (mysolid) mysolid->destroy();
}
