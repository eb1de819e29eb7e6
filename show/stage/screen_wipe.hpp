// A change of rooms behind a clock wipe:
//
//     const Ref<obj_ch3_screen_wipe> wipe = make<obj_ch3_screen_wipe>();
//     wipe->target_room = room_ch3_gameshowroom;
//     wipe->start = true;
#pragma once

#include "engine/engine.hpp"
#include "rooms/board.hpp"

struct obj_ch3_screen_wipe : Object<obj_ch3_screen_wipe> {
    bool start = false;
    Room target_room = room_board_gsa02_b0;
    int transition_time = 20;  // frames; the rooms change in the middle
    int transition_pause = 0;  // further black frames in the new room
    int timer = 0;
    bool switch_room = false;  // the change of rooms has been requested
    FIELDS(start, target_room, transition_time, transition_pause, timer, switch_room)

    void draw() override;
};
