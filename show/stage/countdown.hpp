// A countdown from three on a black screen, followed by another room:
//
//     const Ref<obj_dw_countdown> countdown = make<obj_dw_countdown>();
//     countdown->init(room_dw_rhythm);
//     countdown->start_countdown();
#pragma once

#include "engine/object.hpp"

struct obj_dw_countdown : Object<obj_dw_countdown> {
    bool countdown = false;
    int countdown_timer = 0, countdown_text = 3, orchhit_pitch = 1;
    Room target_room;
    FIELDS(countdown, countdown_timer, countdown_text, target_room)

    void init(Room room) { target_room = room; }
    void start_countdown();
    void draw() override;
    void alarm0() override;
};
