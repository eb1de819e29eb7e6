// An exit that leads back. It is placed where the party arrives, and moves the board by another screen. For example,
// `R lawn obj_board_specialwarp shift=2` on the left side of a screen shows the screen again that was just left, and the party comes in on its other
// side. With `extflag=loop_exit`, a doorway upwards can be shut (board/levels/night/loop_lock.cpp).
#pragma once

#include "board/camera.hpp"

struct obj_board_specialwarp : Object<obj_board_specialwarp, obj_board_parent> {
    int shift = 0;            // as Shift: 1 right, 2 left, 3 up, 4 down
    bool was_passed = false;  // set on each pass; the code that counts the passes resets it
    bool is_shut = false;     // a party that leaves through it comes back from below
    FIELDS(shift, was_passed, is_shut)

    obj_board_specialwarp();
};
