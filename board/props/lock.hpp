// A lock in the way. Button 1 opens it if the party has enough keys.
//
//     put obj_board_lock 5 0                             one cell, one key
//     put obj_board_lock 5 0 keys=2 openflag=1291        remembered beyond this visit to the board
#pragma once

#include "board/board_object.hpp"

struct obj_board_lock : Object<obj_board_lock, obj_board_interactable_solid> {
    int keys = 1;
    int openflag = 0;  // 1 once it is open
    FIELDS(keys, openflag)

    obj_board_lock();
    void room_start() override;
    void addressed() override;

private:
    void open();
};
