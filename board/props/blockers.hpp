// Things that keep pieces away without being walls.
#pragma once

#include "board/board_object.hpp"

// An area that pushes pieces in it out on one side.
struct obj_board_softsolid : Object<obj_board_softsolid, obj_board_parent> {
    int pushdir = 0;  // facing::
    FIELDS(pushdir)

    obj_board_softsolid();
    void end_step() override;
};

// A sign in the way, for as long as Rova has no camera.
struct obj_board_camerablocker : Object<obj_board_camerablocker, obj_board_interactable_solid> {
    int buffer = 0;  // frames until it can be read again
    FIELDS(buffer)

    obj_board_camerablocker();
    void step() override;
    void addressed() override;
    void draw() override { draw_self_board(*this); }
};
