// A lawnmower. When pushed, it goes faster and faster until an obj_board_solidenemy stops it, and cuts the weeds in its way.
#pragma once

#include "board/board_object.hpp"

struct obj_board_lawnmower : Object<obj_board_lawnmower, obj_board_interactable> {
    int movingtimer = 0;  // frames since the push; 0 at rest
    int lane = -1;        // facing:: of the only way it moves, from wherever it is pushed; -1: any
    double pace = 0;      // pixels per frame
    FIELDS(movingtimer, lane, pace)

    obj_board_lawnmower();
    void create() override;
    void addressed() override;
    void step() override;
    void end_step() override;
    void draw() override;
    void destroyed() override;

private:
    Ref<obj_board_solid> mysolid;
    draw::Point way;
};

struct obj_board_weedmow : Object<obj_board_weedmow, obj_board_parent> {
    obj_board_weedmow();
    void create() override;
    void step() override;
};
