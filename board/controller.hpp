// Manages a room with a board, one in each. It knows the pieces, plans the ways between the walls, and draws the television's picture.
#pragma once

#include "board/screen.hpp"
#include "engine/path_grid.hpp"

struct obj_mainchara_board;

namespace global {
extern PathGrid grid;  // free and blocked cells of the room; rebuilt after each scr_board_gridreset()
}

struct obj_board_controller : Object<obj_board_controller>, ScreenPicture {
    Ref<obj_mainchara_board> rova_object, daroz_object, duzazi_object;
    bool violence = true;  // enemies attack from the start
    int killedacatbefore = 0;

    bool grid_reset = true;  // set by scr_board_gridreset()

    FIELDS(rova_object, daroz_object, duzazi_object, violence, killedacatbefore, grid_reset, drawcrt, crt_glitch, crt_glitchstrength, chromStrength, crttimer)

    obj_board_controller();
    void draw() override;

private:
    void plan_grid();
};
