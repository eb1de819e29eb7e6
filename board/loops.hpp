// An exit that leads back. It lies where one arrives, and moves the board on by another screen: `R lawn obj_board_specialwarp shift=2` on the left side of a
// screen shows the one again that has just been left, and one comes in on its other side. In the doorway itself, with `extflag=loop_exit`, it shuts the way up.
#pragma once

#include "board/camera.hpp"

struct obj_board_specialwarp : Object<obj_board_specialwarp, obj_board_parent> {
    int shift = 0;            // as Shift: 1 right, 2 left, 3 up, 4 down
    bool was_passed = false;  // whoever counts takes it back
    bool is_shut = false;     // who leaves through it comes back from below
    FIELDS(shift, was_passed, is_shut)

    obj_board_specialwarp();
};
