// The colour of a screen's light in the dark room: `put obj_board_screenColorChanger 1 1 colour=0x64d8ff` (blue, green, red).
#pragma once

#include "board/board_object.hpp"

struct obj_board_screenColorChanger : Object<obj_board_screenColorChanger, obj_board_parent> {
    obj_board_screenColorChanger() { visible = false; }
    void step() override;
    void shine_now();        // even if the room has just begun
    bool has_shone = false;  // in this visit

private:
    int roomstart = 0;
};
Ref<obj_board_screenColorChanger> colour_of_this_screen();
