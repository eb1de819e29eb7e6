// A key in the floor. It says its letter when Rova steps on it.
#pragma once

#include "engine/object.hpp"

struct obj_dw_ch3_teevie_keyboard_tile : Object<obj_dw_ch3_teevie_keyboard_tile> {
    char letter = '?';
    bool is_pressed = false;
    bool shows_arrow = false;  // above it, because it can be stepped on
    FIELDS(is_pressed)

    obj_dw_ch3_teevie_keyboard_tile();
    void step() override;
    void alarm0() override { press(); }  // pressed by a partner
    void press();
    void reset() { is_pressed = shows_arrow = false; }
    void draw() override;
};
