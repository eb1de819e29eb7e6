// Which button does what in the kitchen.
#pragma once

#include "engine/engine.hpp"

struct obj_chef_controls_ui : Object<obj_chef_controls_ui> {
    enum { unseen, comes, goes };
    int con = unseen;
    FIELDS(con)

    obj_chef_controls_ui() { alpha = 0; }
    void draw() override {}
    void draw_screen() override;
};

// A key's name or a pad's button, its top left corner here; returns how wide it is.
double draw_input(int input, double x, double y);
