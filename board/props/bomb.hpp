// A bomb. After landing it burns down, and its blast flies over the board in four directions. Bombs that lie there to be lifted burst when it
// reaches them.
#pragma once

#include "board/hazard.hpp"
#include "board/tools/grab.hpp"

struct obj_board_bomb : Object<obj_board_bomb, obj_board_parent>, BoardThrow {
    enum { cold = 0, lit = 2 };
    int con = cold;
    int timer = 0;
    bool fatal = true;  // false: its blast doesn't hurt
    double reach = 72;  // pixels that the blast flies
    FIELDS(con, timer, fatal, reach)

    obj_board_bomb();
    void step() override;
    void landed() override { con = lit; }
    void screen_left() override { destroy(); }
    void burst();
};

struct obj_board_blast : Object<obj_board_blast, obj_board_hazard> {
    double reach = 72;
    FIELDS(reach)

    obj_board_blast();
    void step() override;
    void screen_left() override { destroy(); }
};
