#include "board/levels/walls.hpp"

#include "board/props/tree_gate.hpp"

Ref<obj_board_solid> board_wall(const obj_board_event& event, double column, double row, Sprite looks) {
    const auto [x, y] = board_place(event, column, row);
    const Ref<obj_board_solid> wall = make<obj_board_solid>(x, y);
    wall->sprite = looks;
    wall->mask = {};
    wall->xscale = wall->yscale = 2;
    wall->visible = true;
    scr_depth_board(wall);
    return wall;
}
