// What a television does to its picture, and colours that turn. Each goes on until its _off.
#pragma once

#include "engine/engine.hpp"

// Scan lines that wander, colours that part at the edges, dark corners.
struct CrtLook {
    double texel_x = 1.0 / 640, texel_y = 1.0 / 480;        // a pixel of the picture
    double vignette_scale = 0, vignette_intensity = 33.07;  // scale 0: no dark corners
    double chromatic_scale = 0.25;
    double filter_amount = 0.1;  // how dark the lines are
    double time = 0;             // 0 to 3, then again
};
void crt_on(const CrtLook&);
void crt_off();

// Over what is drawn between two columns of the screen, every colour once; the time moves them, in turns.
void rainbow_on(double left, double right, double time, double speed = 0.75);
void rainbow_off();

void hue_on(double turns);  // red becomes yellow, green, ... and after a whole turn red again
void hue_off();
