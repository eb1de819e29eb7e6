// Shaders: the look of a television, a rainbow, a change of hue. Each stays on until its _off function is called.
#pragma once

#include "engine/engine.hpp"

// Moving scan lines, chromatic aberration, and a vignette.
struct CrtLook {
    double texel_x = 1.0 / 640, texel_y = 1.0 / 480;        // a pixel of the picture
    double vignette_scale = 0, vignette_intensity = 33.07;  // scale 0: no dark corners
    double chromatic_scale = 0.25;
    double filter_amount = 0.1;  // how dark the lines are
    double time = 0;             // 0 to 3, repeating
};
void crt_on(const CrtLook&);
void crt_off();

// Draws in the colours of a rainbow. `speed` is the number of rainbows between the columns left and right of the screen. `time` moves them; 1 is a whole turn.
void rainbow_on(double left, double right, double time, double speed = 0.75);
void rainbow_off();

void hue_on(double turns);  // 1 is a whole turn: red becomes yellow, green, ..., and red again
void hue_off();
