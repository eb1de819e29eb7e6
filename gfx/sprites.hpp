// Ways to draw a picture that the engine doesn't know. Where a function takes an instance first, the picture is put down
// with that one's scale, angle, colour and alpha.
#pragma once

#include "core/vectors.hpp"

// --- Parts that keep their place in the whole picture ------------------------------------------------------------------

// Left and top are the picture's own pixels, right and bottom are drawn ones: with its drawn width and height, everything
// right of and below left, top.
void draw_sprite_part_ext_rot(Sprite, double frame, double left, double top, double right, double bottom, double x, double y, double xscale, double yscale,
                              double angle, Colour, double alpha);

// What of the picture lies in the rectangle x1, y1 to x2, y2 of the room.
void scr_drawpart_crop(Ref<>, double x1, double y1, double x2, double y2);
void scr_draw_sprite_crop(Sprite, double frame, double x1, double y1, double x2, double y2, double x, double y, double xscale = 1, double yscale = 1,
                          Colour = colour::white, double alpha = 1);

// --- About another point than the origin ----------------------------------------------------------------------------------

// Turned about the middle of the box whose top-left corner is x, y.
void draw_sprite_center_pivot(Ref<>, Sprite, double frame, double x, double y);
// A scale other than the instance's own makes the picture grow about its middle, or about a pivot counted from its origin.
// Of an instance of double size the middle moves too, as far as the picture grows: that is how auras sway.
void draw_sprite_ext_centerscale(Ref<>, Sprite, double frame, double x, double y, double xscale, double yscale, double angle, Colour, double alpha);
void draw_sprite_ext_pivotscale(Ref<>, Sprite, double frame, double x, double y, double xscale, double yscale, double angle, Colour, double alpha,
                                double pivot_x, double pivot_y);

// A point of the instance's picture: 0, 0 its top-left corner, 1, 1 its bottom-right one. Without an instance it is 0, 0.
Vector2 scr_get_sprite_point(Ref<>, double share_x = 0.5, double share_y = 0.5, bool turned = true);

// --- In one colour: the picture's shape keeps its own alpha ---------------------------------------------------------------

void draw_sprite_ext_flash(Sprite, double frame, double x, double y, double xscale, double yscale, double angle, Colour, double alpha);
void draw_self_flash(Ref<>, Colour, double alpha);

// From 0, the plain picture, to 1, nothing but the glow. White brightens, other colours cover.
void draw_sprite_ext_glow(Sprite, double frame, double x, double y, double xscale, double yscale, double angle, Colour, double alpha, double glow,
                          Colour glow_colour = colour::white);
void draw_sprite_part_ext_glow(Sprite, double frame, double left, double top, double width, double height, double x, double y, double xscale, double yscale,
                               Colour, double alpha, double glow, Colour glow_colour = colour::white);

// How strongly a figure that is chosen in a menu glows, by the frames since it was: it pulses.
inline double flash_alpha(double frames) { return 0.6 - 0.4 * std::cos(frames / 5); }

// A piece of an enemy, who pulses in his own colour while his `flash` is 1; his `fsiner` counts the frames.
void draw_body_part(Sprite, double frame, double x, double y, const draw::Look&, bool flash, double fsiner);
