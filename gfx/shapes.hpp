// Rings, pie charts, beams of light and quadrilaterals. Without a colour argument, they use the drawing state's.
#pragma once

#include "engine/engine.hpp"

// --- Rings of straight segments ----------------------------------------------------------------------------------------

void scr_draw_circle_width_radius(double x, double y, double outer_radius, double inner_radius, int steps);
void scr_draw_circle_width(double x, double y, double radius, double width);  // a smooth ring; the radius is its outer edge

// --- Light: a narrow triangle from x, y; `spread` is its angle, a cap its round end ---------------------------------------

void scr_draw_beam(double x, double y, double length, double spread, double direction, Colour, double alpha, bool cap);
// Under additive blending a black tip fades out.
void scr_draw_beam_color(double x, double y, double length, double spread, double direction, Colour root, Colour tip, double alpha, bool cap);

// --- Others ------------------------------------------------------------------------------------------------------------------

// A pie chart of value / maximum, counter-clockwise from the top, in steps of 6 degrees.
void draw_circle_pie(double x, double y, double value, double maximum, Colour, double radius, double alpha);
void draw_rectangle_pos(double x1, double y1, double x2, double y2, double x3, double y3, double x4, double y4, std::optional<Colour> = {},
                        std::optional<double> alpha = {});
