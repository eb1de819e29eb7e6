// The grey area that a photo leaves on the board. It stays until the camera is opened again, a quiz begins, or the screen is left.
#pragma once

#include "board/board_object.hpp"

struct obj_board_grayregion : Object<obj_board_grayregion, obj_board_parent> {
    obj_board_grayregion();  // xscale, yscale: its size in pixels
    void step() override;
    void draw() override;
    static bool is_of_digits();  // true in the third closet: photos leave zeros there; elsewhere the television's filter greys the area

private:
    int siner = 0;
    bool outlives_frame = false;  // the frame of its photo is destroyed
};

// A wall that photos open: it vanishes where the board is grey, by quarters of a cell.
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
