// Pictures that sway as if under water.
#pragma once

#include "core/layers.hpp"
#include "engine/engine.hpp"

// Makes everything behind it sway sideways. Fades in while `active` is set, and out afterwards.
struct obj_screen_wobbler : Object<obj_screen_wobbler> {
    bool active = false;
    bool helix = false;       // every other pair of rows goes the other way
    bool wrap_around = true;  // rows wrap around at the sides
    double strength = 0;      // pixels
    FIELDS(active, helix, wrap_around, strength)

    obj_screen_wobbler() { depth = layer::dark - 1000; }
    void draw() override;

private:
    int siner = 0;
    draw::Surface screen;
    void draw_rows();
};

// Draws its picture, and a swaying copy over it.
struct obj_wave_fx : Object<obj_wave_fx> {
    bool drawself = true;
    FIELDS(drawself)

    void draw() override;

private:
    int wave_siner = 0;
};
