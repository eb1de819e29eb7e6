// Shows the buttons of the kitchen game.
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

// Draws a key's name or a gamepad's button, with its top left corner at x, y. Returns its width.
double draw_input(int input, double x, double y);
