// A key in the floor, as large as somebody's feet. It says its letter when it is stepped on.
#pragma once

#include "engine/object.hpp"

struct obj_dw_ch3_teevie_keyboard_tile : Object<obj_dw_ch3_teevie_keyboard_tile> {
    char letter = '?';
    bool is_pressed = false;
    bool calls = false;  // an arrow hops over it: before the first question nobody knows that one steps on it
    FIELDS(is_pressed)

    obj_dw_ch3_teevie_keyboard_tile();
    void step() override;
    void alarm0() override { press(); }  // by a partner, who isn't the player
    void press();
    void reset() { is_pressed = calls = false; }
    void draw() override;
};
