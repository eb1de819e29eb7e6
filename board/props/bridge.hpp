// A plank that Daroz can lay on shallow water, as a bridge. Its spawner makes a new one for each visit; laid planks stay.
#pragma once

#include "board/tools/grab.hpp"

struct obj_board_bridge : Object<obj_board_bridge, obj_board_parent>, BoardThrow {
    int puzzleid = 0;
    Ref<> daddy;  // its spawner
    FIELDS(puzzleid, size, xoff)

    obj_board_bridge();
    void landed() override;
};

struct obj_board_bridgespawner : Object<obj_board_bridgespawner, obj_board_parent> {
    int puzzleid = 0;
    double xoff = 0;
    int size = 1;  // cells
    FIELDS(puzzleid, xoff, size)

    obj_board_bridgespawner() { visible = false; }
    void step() override;
    void screen_shown() override;
    void replace_plank();

private:
    Ref<obj_board_bridge> bridge;
    bool made = false;
};
