// Pictures that sway like something under water.
#pragma once

#include "core/layers.hpp"
#include "engine/engine.hpp"

// All that lies behind it sways sideways: it begins gently when `active` is set, and dies away when it isn't any more.
struct obj_screen_wobbler : Object<obj_screen_wobbler> {
    bool active = false;
    bool helix = false;       // every other pair of rows goes the other way
    bool wrap_around = true;  // what leaves one side comes in on the other
    double strength = 0;      // pixels
    FIELDS(active, helix, wrap_around, strength)

    obj_screen_wobbler() { depth = layer::dark - 1000; }
    void draw() override;

private:
    int siner = 0;
    draw::Surface screen;
    void draw_rows();
};

// A picture with a second one, column by column, that sways over it.
struct obj_wave_fx : Object<obj_wave_fx> {
    bool drawself = true;
    FIELDS(drawself)

    void draw() override;

private:
    int wave_siner = 0;
};
