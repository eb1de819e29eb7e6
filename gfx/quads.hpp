// Distorted pictures: slanted, turned like a card, or stretched onto any four corners.
#pragma once

#include "engine/engine.hpp"

// --- Four corners, seen in perspective: top left, top right, bottom right, bottom left. Concave shapes draw nothing. ---------

void draw_sprite_pos_fixed_col(Sprite, double frame, double x1, double y1, double x2, double y2, double x3, double y3, double x4, double y4, Colour,
                               double alpha);
void draw_sprite_pos_fixed(Sprite, double frame, double x1, double y1, double x2, double y2, double x3, double y3, double x4, double y4, double alpha);
void draw_surface_pos_fixed(const draw::Surface&, double x1, double y1, double x2, double y2, double x3, double y3, double x4, double y4, double alpha);

// --- Turned like a card about an upright line: its middle, or a pivot in the picture's pixels. -------------------------------
// With a strength above 0, the nearer side is larger.

void draw_sprite_rotated_ext(Sprite, double frame, double x, double y, double xscale, double yscale, Colour, double alpha, double angle, double strength);
void draw_sprite_rotated_pivot(Sprite, double frame, double x, double y, double xscale, double yscale, double pivot_x, double pivot_y, Colour, double alpha,
                               double angle, double strength);

// --- Slanted: the top edge slides to the right and the right edge down, in the picture's own pixels ----------------------------
// Here a positive angle turns clockwise.

void draw_sprite_skew(Ref<>, Sprite, double frame, double sideways, double down);
void draw_sprite_skew_ext(Sprite, double frame, double x, double y, double xscale, double yscale, double angle, Colour, double alpha, double sideways,
                          double down);
// Narrower at the top and wider at the bottom, lower on the left and higher on the right, by that many drawn pixels.
void draw_sprite_skew_ext_cute(Sprite, double frame, double x, double y, double xscale, double yscale, double angle, Colour, double alpha, double sideways,
                               double down);
