/*
 * Turns the walls of a board's room into a grid of free and blocked cells, and draws the
 * television's filter over the picture. Both happen in draw(): the filter takes its place from the
 * room's console, or from the board's corner if there is none, and a requested rebuild of the grid
 * follows. The grid therefore holds this room's walls only after the first draw.
 */
#include "board/controller.hpp"

#include "board/console.hpp"
#include "board/night/night_room.hpp"
#include "board/piece.hpp"
#include "core/layers.hpp"

PathGrid global::grid;

obj_board_controller::obj_board_controller() { depth = layer::tv_glass; }

// Builds the path grid from the walls' boxes. A cell is blocked if its upper left corner is in one.
void obj_board_controller::plan_grid() {
    global::grid = PathGrid(world::room_width(), world::room_height(), board::cell);
    // With cells of 32 pixels, a box from 40 to 100 would block the cells at 64 and 96: 40 / 32
    // rounds up to 2, 100 / 32 down to 3.
    const auto first = [](double edge) { return static_cast<int>(std::ceil(edge / board::cell)); };
    const auto last = [](double edge) { return static_cast<int>(std::floor(edge / board::cell)); };
    const auto block = [&](const Instance& it) {
        const Instance::Box box = it.box();
        // The limits cut off walls that reach beyond the room, so no cell outside the grid is
        // blocked.
        for (int row = std::max(0, first(box.top)); row <= last(box.bottom) && row * board::cell < world::room_height(); row++)
            for (int column = std::max(0, first(box.left)); column <= last(box.right) && column * board::cell < world::room_width(); column++)
                global::grid.block(column, row);
    };
    for (const obj_board_solid& wall : each<obj_board_solid>())
        if (wall.blocks_ways()) block(wall);
    for (const obj_board_blockpath& area : each<obj_board_blockpath>()) block(area);
}

void obj_board_controller::draw() {
    if (const Ref<obj_b3bs_console> console = the<obj_b3bs_console>()) {
        filter(console->gscreenx, console->gscreeny, console->gscreenw, console->gscreenh);
    } else {
        auto [left, top] = board::corner();
        double height = board::height;
        if (const Ref<obj_gameshow_swordroute> night = the<obj_gameshow_swordroute>()) {  // its display lies under the same glass
            night->draw_status();
            top -= board::cell, height += board::cell;
        }
        filter(left, top, static_cast<int>(board::width), static_cast<int>(height));
    }
    // Clears the request as it reads it, so several resets between two draws cost a single
    // rebuild.
    if (std::exchange(grid_reset, false)) plan_grid();
}
