#include "board/levels/walls.hpp"

draw::Point cell_near(const obj_board_event& event, double column, double row) {
    constexpr double lies_at = 0.5;  // cells from its screen's corner
    return {event.x + (column - lies_at) * board::cell, event.y + (row - lies_at) * board::cell};
}

Ref<obj_board_solid> board_wall(const obj_board_event& event, double column, double row, Sprite looks) {
    const auto [x, y] = cell_near(event, column, row);
    const Ref<obj_board_solid> wall = make<obj_board_solid>(x, y);
    wall->sprite = looks;
    wall->mask = {};
    wall->xscale = wall->yscale = 2;
    wall->visible = true;
    scr_depth_board(wall);
    return wall;
}
