#include "board/levels/walls.hpp"

#include "board/props/tree_gate.hpp"
#include "pictures/shapes.hpp"

namespace {

struct AnsweringWall : Object<AnsweringWall, obj_board_interactable_solid> {
    std::function<void()> tell;
    AnsweringWall() { visible = false; }
    void addressed() override { tell(); }
};

struct AnsweringGround : Object<AnsweringGround, obj_board_interactable> {
    std::function<void()> tell;
    AnsweringGround() {
        mask = shape_cell;
        xscale = yscale = 1;
        visible = false;
    }
    void addressed() override { tell(); }
};

}  // namespace

Ref<obj_board_solid> answering_wall(double x, double y, double columns, double rows, std::function<void()> addressed) {
    const Ref<AnsweringWall> wall = make<AnsweringWall>(x, y);
    wall->xscale = columns, wall->yscale = rows;
    wall->tell = std::move(addressed);
    return wall;
}

void answering_ground(double x, double y, double columns, double rows, std::function<void()> addressed) {
    const Ref<AnsweringGround> ground = make<AnsweringGround>(x, y);
    ground->xscale = columns, ground->yscale = rows;
    ground->tell = std::move(addressed);
}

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
