// Where a photo was taken the board stays grey until the next one, or until the screen is left.
#pragma once

#include "board/board_object.hpp"

struct obj_board_grayregion : Object<obj_board_grayregion, obj_board_parent> {
    obj_board_grayregion();  // xscale, yscale: its size in pixels
    void step() override;
    void draw() override;
    static bool is_of_digits();  // in the third closet there are noughts where a photo was taken; elsewhere the television drains what lies below

private:
    int siner = 0;
    bool outlives_frame = false;  // the photo frame that left it is gone
};

// A wall that can't bear a photo: it is gone where the board is grey, by quarters of a cell.
struct obj_board_camsolid : Object<obj_board_camsolid, obj_board_parent> {
    obj_board_camsolid();
    void create() override;
    void step() override;
    void draw() override;
    void destroyed() override;

private:
    Ref<obj_board_solid> mysolid[4];
    bool s_active[4] = {true, true, true, true};
};
