// A doorway that shuts behind the party, until its screen's event opens it again.
//
//     shut_doorway({{0, 3}, {0, 4}}, spr_board_door_left_glacier);      cells of the shown screen
//     for (obj_board_puzzle_wall& door : each<obj_board_puzzle_wall>()) door.open();
//
// A doorway that the map places is shut from the start.
#pragma once

#include "board/board_object.hpp"

struct obj_board_puzzle_wall : Object<obj_board_puzzle_wall, obj_board_solid> {
    obj_board_puzzle_wall();
    void step() override;
    void draw() override { draw_self_board(*this); }
    void destroyed() override { scr_board_gridreset(); }
    void shut();
    void open();  // and destroys it

private:
    void turn(double to);
};
std::vector<Ref<obj_board_puzzle_wall>> shut_doorway(std::initializer_list<draw::Point> cells, Sprite);
void shut_way_back(Sprite, double row = 0);  // the doorway at the top, or in this row, once all pieces are below it; to be called in each frame
