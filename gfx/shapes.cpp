/*
 * Builds shapes out of vertices and triangles. Points given by radius and angle come from
 * polar_vertex, which copies the drawing state's colour and alpha at the moment of the call. The
 * functions therefore set the state first and make their vertices afterwards.
 */
#include "gfx/shapes.hpp"

static constexpr int pie_pieces = 60;

static draw::Vertex polar_vertex(double x, double y, double radius, double angle) {
    return {.x = x + x_towards(radius, angle), .y = y + y_towards(radius, angle), .colour = draw::state().colour, .alpha = draw::state().alpha};
}

void scr_draw_circle_width_radius(double x, double y, double outer_radius, double inner_radius, int steps) {
    inner_radius = std::max(inner_radius, 0.0);
    std::vector<draw::Vertex> ring;
    // The last pair lies at 360 degrees, on top of the first, and closes the ring. `steps` has to
    // be above 0 because it divides.
    for (int i = 0; i <= steps; i++) {
        ring.push_back(polar_vertex(x, y, inner_radius, 360.0 * i / steps));
        ring.push_back(polar_vertex(x, y, outer_radius, 360.0 * i / steps));
    }
    draw::vertices(draw::Shape::strip, ring);
}

void scr_draw_circle_width(double x, double y, double radius, double width) {
    if (width <= 1 || width >= radius) return draw::circle(x, y, radius, width < radius);
    // Two segments per pixel of radius, within limits: a radius of 20 gets 40, a radius of 5 gets
    // 16.
    scr_draw_circle_width_radius(x, y, radius, radius - width, std::clamp(static_cast<int>(radius * 2), 16, 96));
}

void scr_draw_beam_color(double x, double y, double length, double spread, double direction, Colour root, Colour tip, double alpha, bool cap) {
    const draw::Keep keep;
    draw::state().alpha = alpha;
    if (cap) draw::circle(x + x_towards(length, direction), y + y_towards(length, direction), spread / 2);
    draw::Vertex beam[] = {polar_vertex(x, y, 0, 0), polar_vertex(x, y, length, direction + spread / 2), polar_vertex(x, y, length, direction - spread / 2)};
    beam[0].colour = root;
    beam[1].colour = beam[2].colour = tip;
    draw::vertices(draw::Shape::triangles, beam);
}

void scr_draw_beam(double x, double y, double length, double spread, double direction, Colour colour, double alpha, bool cap) {
    const draw::Keep keep;
    // The cap takes its colour from the state, not from the beam's vertices, so the state needs
    // the beam's colour too.
    draw::state().colour = colour;
    scr_draw_beam_color(x, y, length, spread, direction, colour, colour, alpha, cap);
}

void draw_circle_pie(double x, double y, double value, double maximum, Colour colour, double radius, double alpha) {
    if (value <= 0 || maximum <= 0) return;
    const double pieces = std::min(value / maximum, 1.0) * pie_pieces;
    // A share of up to one piece, a sixtieth of the circle, draws nothing.
    if (at_most(pieces, 1)) return;
    const draw::Keep keep;
    draw::state().colour = colour;
    draw::state().alpha = alpha;
    std::vector<draw::Vertex> fan{polar_vertex(x, y, 0, 0)};
    // Half the maximum is 30 pieces, so 31 points from 90 to 270 degrees. The fraction of a piece
    // that is left over isn't drawn.
    for (int i = 0; at_most(i, pieces); i++) fan.push_back(polar_vertex(x, y, radius, 90 + 360.0 / pie_pieces * i));
    draw::vertices(draw::Shape::fan, fan);
}

void draw_rectangle_pos(double x1, double y1, double x2, double y2, double x3, double y3, double x4, double y4, std::optional<Colour> colour,
                        std::optional<double> alpha) {
    const draw::Keep keep;
    if (colour) draw::state().colour = *colour;
    if (alpha) draw::state().alpha = *alpha;
    // Both triangles share the side from corner 1 to corner 3, so the corners have to follow each
    // other around the outline.
    draw::triangle(x1, y1, x2, y2, x3, y3);
    draw::triangle(x1, y1, x3, y3, x4, y4);
}
