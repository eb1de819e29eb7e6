// Ways to draw a picture that the engine doesn't know.
#pragma once

#include "engine/engine.hpp"

// --- In one colour: the picture's shape keeps its own alpha -------------------------------------------------------------

void draw_sprite_ext_flash(Sprite, double frame, double x, double y, double xscale, double yscale, double angle, Colour, double alpha);
void draw_self_flash(const Instance&, Colour, double alpha);
