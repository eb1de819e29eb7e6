// A mark in the sand where Dizura can dig up POINTs.
#pragma once

#include "board/board_object.hpp"

struct obj_board_treasuremarker : Object<obj_board_treasuremarker, obj_board_parent> {
    int digamt = 1;   // digs until it gives something
    int amount = 10;  // POINTs
    bool endless = false;
    FIELDS(digamt, amount, endless)

    obj_board_treasuremarker();
    void draw() override;  // it glitters for Dizura
    void dug() override;
};
