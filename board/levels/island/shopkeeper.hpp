// Zezeruv, the shopkeeper behind the counter. Daroz can lift him out from there.
#pragma once

#include "board/board_object.hpp"

struct obj_board_zezeruv_grabbable : Object<obj_board_zezeruv_grabbable, obj_board_solid> {
    bool grabbed = false;  // Daroz has lifted him; go_back() resets it
    int pose = 0;          // frames left of his pose for a photo
    Ref<> answer;          // his answer to button 1, only behind his counter: elsewhere the same button takes his photo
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
