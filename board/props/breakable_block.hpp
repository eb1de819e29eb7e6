// A cracked block that a blast breaks. Its spawner makes a new one for each visit.
//
//     c floor obj_board_breakableblockspawner
#pragma once

#include "board/board_object.hpp"

struct obj_board_breakableblock : Object<obj_board_breakableblock, obj_board_solid> {
    int puzzleid = 0;
    FIELDS(puzzleid)

    obj_board_breakableblock();
    void draw() override { draw_self_board(*this); }
    void crack();
};

struct obj_board_breakableblockspawner : Object<obj_board_breakableblockspawner, obj_board_parent> {
    int puzzleid = 0;
    FIELDS(puzzleid)

    obj_board_breakableblockspawner() { visible = false; }
    void step() override;
    void screen_shown() override;

private:
    Ref<obj_board_breakableblock> block;
    bool made = false;
};
