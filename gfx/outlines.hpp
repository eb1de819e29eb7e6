// Outlines and silhouettes of figures.
#pragma once

#include "engine/engine.hpp"

// --- Outlines: copies in one colour, to be drawn before the picture itself --------------------------------------------------

void scr_draw_outline(Ref<>, double width, Colour, double alpha);  // alpha: a factor of the instance's own
void scr_draw_outline_ext(Sprite, double frame, double x, double y, double xscale, double yscale, double angle, Colour, double alpha, double width);
// Has an even alpha. In the other outlines, overlapping copies add up.
void scr_draw_hard_outline(Sprite, double frame, double x, double y, double xscale, double yscale, double angle, Colour, double alpha, double width);

// --- Silhouettes: a copy, moved by dx, dy, that is seen only on the picture itself and leaves a rim of it lit ------------------

void scr_draw_sprite_silhouette_ext(Sprite, double frame, double x, double y, double xscale, double yscale, double dx, double dy, double angle, Colour,
                                    double alpha);
void scr_draw_self_silhouette(Ref<>, double dx, double dy, Colour, double alpha);

// Darkens a figure of double size that is already drawn, except for its rim. The mask can be changed between start and end.
void scr_draw_self_silhouette_plus(Ref<>, double dx = 0, double dy = 4);
void scr_draw_self_silhouette_plus_mask_start(Ref<>, double dx = 0, double dy = 4);
void scr_draw_self_silhouette_plus_mask_end(Ref<>, double dx = 0, double dy = 4);
