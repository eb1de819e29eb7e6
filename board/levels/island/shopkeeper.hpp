// A Zezeruv behind a counter. Daroz can lift him out from there, and then nobody minds the shop.
#pragma once

#include "board/board_object.hpp"

struct obj_board_zezeruv_grabbable : Object<obj_board_zezeruv_grabbable, obj_board_solid> {
    bool grabbed = false;  // since the party came in
    int pose = 0;          // frames for a photo
    Ref<> answer;          // in his shop only: elsewhere somebody wants his photo with the same button
    FIELDS(grabbed, pose)

    obj_board_zezeruv_grabbable();
    void step() override;
    void destroyed() override;
    void draw() override { draw_self_board(*this); }
    void photographed() override;
    void go_back(const Instance& event);  // behind his counter
    void leave();
};

Ref<obj_board_zezeruv_grabbable> shopkeeper(const Instance& event);
