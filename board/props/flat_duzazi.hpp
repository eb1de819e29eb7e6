// Duzazi, flattened by a boulder. Pieces that walk into him push him along, until the party leaves the screen.
#pragma once

#include "board/board_object.hpp"

struct obj_board_splattered_duzazi : Object<obj_board_splattered_duzazi, obj_board_parent> {
    int splatside = 1;   // 1: he is pushed to the right, any other: to the left
    bool stuck = false;  // at the screen's edge
    FIELDS(splatside, stuck)

    obj_board_splattered_duzazi();
    void step() override;
    void screen_left() override { stand_up(); }

private:
    void stand_up();
};
