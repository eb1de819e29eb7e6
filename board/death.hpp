// The fall of the player's piece: it spins and falls, the picture freezes, the host speaks, and the party stands up again.
#pragma once

#include "board/piece.hpp"

struct obj_board_deathevent : Object<obj_board_deathevent> {
    enum { spins, begins_game_over, waits };
    int con = spins;
    int timer = 0;
    Ref<obj_mainchara_board> target;
    FIELDS(con, timer)

    void create() override;
    void step() override;
    void draw() override {}

private:
    void spin();
    void begin_game_over();
    void stand_up();
};

bool party_is_down();  // from the fall, or a lost battle, until it stands up again
