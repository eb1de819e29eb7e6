// Shallow water of one cell. Pieces can't enter it until a plank lies on it.
#pragma once

#include "board/board_object.hpp"
#include "board/layers.hpp"

struct obj_board_watertile : Object<obj_board_watertile, obj_board_parent> {
    bool occupied = false;  // a plank lies here
    double waterindex = 0;
    FIELDS(occupied)

    obj_board_watertile();
    void create() override;
    void step() override;
    void draw() override;
    void destroyed() override;

private:
    Ref<obj_board_solid> mysolid;
};

struct obj_board_bridge_placed : Object<obj_board_bridge_placed, obj_board_parent> {
    int puzzleid = 0;
    bool permaactive = false;  // stays active while another screen is shown
    FIELDS(puzzleid, permaactive)
    obj_board_bridge_placed() {
        depth = layer::board_floor;
        active = true;
    }
    void step() override { active = active || permaactive; }
};
