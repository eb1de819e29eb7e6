// Ways to draw a picture that the engine lacks. Functions that take an instance use its scale, angle, colour and alpha if they have no parameter for them.
#pragma once

#include "core/vectors.hpp"

// --- Parts that keep their place in the whole picture ------------------------------------------------------------------

// left and top are in the picture's own pixels, right and bottom in drawn ones. With the picture's drawn width and height, this is
// everything right of and below left, top.
void draw_sprite_part_ext_rot(Sprite, double frame, double left, double top, double right, double bottom, double x, double y, double xscale, double yscale,
                              double angle, Colour, double alpha);

// Draws the part of the picture that is in the rectangle x1, y1 to x2, y2 of the room, without rotation.
void scr_drawpart_crop(Ref<>, double x1, double y1, double x2, double y2);
void scr_draw_sprite_crop(Sprite, double frame, double x1, double y1, double x2, double y2, double x, double y, double xscale = 1, double yscale = 1,
                          Colour = colour::white, double alpha = 1);

// --- About another point than the origin ----------------------------------------------------------------------------------

// Rotates about the centre of the box whose top-left corner is x, y.
void draw_sprite_center_pivot(Ref<>, Sprite, double frame, double x, double y);
// Draw a picture at another scale than the instance's own. The first function keeps its centre in place, the second one a pivot relative to its
// origin. For instances of double size, the first one keeps the lower right corner instead, which makes auras sway.
void draw_sprite_ext_centerscale(Ref<>, Sprite, double frame, double x, double y, double xscale, double yscale, double angle, Colour, double alpha);
void draw_sprite_ext_pivotscale(Ref<>, Sprite, double frame, double x, double y, double xscale, double yscale, double angle, Colour, double alpha,
                                double pivot_x, double pivot_y);

// The place of a point of the instance's picture: 0, 0 is its top-left corner, 1, 1 its bottom-right one. Returns 0, 0 without an instance.
Vector2 scr_get_sprite_point(Ref<>, double share_x = 0.5, double share_y = 0.5, bool turned = true);

// --- In one colour: the picture's shape keeps its own alpha ---------------------------------------------------------------

void draw_sprite_ext_flash(Sprite, double frame, double x, double y, double xscale, double yscale, double angle, Colour, double alpha);
void draw_self_flash(Ref<>, Colour, double alpha);

// glow: 0 (plain picture) to 1 (only the glow). White brightens, other colours cover.
void draw_sprite_ext_glow(Sprite, double frame, double x, double y, double xscale, double yscale, double angle, Colour, double alpha, double glow,
                          Colour glow_colour = colour::white);
void draw_sprite_part_ext_glow(Sprite, double frame, double left, double top, double width, double height, double x, double y, double xscale, double yscale,
                               Colour, double alpha, double glow, Colour glow_colour = colour::white);

// Alpha of the pulsing glow of a figure that is selected in a menu, by the frames since the selection.
inline double flash_alpha(double frames) { return 0.6 - 0.4 * std::cos(frames / 5); }

// Draws a part of an enemy's body. It pulses in its own colour while `flash` is set; `fsiner` counts the frames.
void draw_body_part(Sprite, double frame, double x, double y, const draw::Look&, bool flash, double fsiner);
