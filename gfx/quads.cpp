/*
 * Turns each kind of distortion into four corner points and draws the picture between them. There
 * are two routes. Free quads and cards go through in_perspective, which adds a depth factor to
 * each corner so that the picture recedes evenly, and which refuses shapes it can't handle.
 * Slanted pictures skip that: their corners are computed around the origin, then rotated and moved
 * into place by draw_corners. Nothing is kept between calls.
 */
#include "gfx/quads.hpp"

#include <array>

using draw::Point;

// --- Four corners ----------------------------------------------------------------------------------------------------------------

// Each corner's depth follows from its distance to the crossing of the diagonals.
static std::optional<std::array<draw::Vertex, 4>> in_perspective(const Point (&p)[4], Colour colour, double alpha) {
    const auto minus = [](const Point& a, const Point& b) { return Point{a.x - b.x, a.y - b.y}; };
    const auto cross = [](const Point& a, const Point& b) { return a.x * b.y - a.y * b.x; };
    const Point rising = minus(p[1], p[3]), falling = minus(p[0], p[2]), bottom = minus(p[3], p[2]);
    const double area = cross(rising, falling);
    // The diagonals are parallel, or the shape has collapsed to a line. There is no single
    // crossing then, and the next line would divide by 0.
    if (same(area, 0)) return {};
    // s tells how far along the diagonal from bottom right to top left the crossing lies, t the
    // same from bottom left to top right. If the top edge is half as wide as a parallel bottom
    // edge, both are 2/3.
    const double s = cross(rising, bottom) / area, t = cross(falling, bottom) / area;
    // Outside this range the diagonals don't cross within the shape, so it is concave or folded
    // over itself. At exactly 0 or 1 one of the factors below would divide by 0.
    if (s <= 0 || s >= 1 || t <= 0 || t >= 1) return {};
    // u and v are multiplied by q so that dividing by the interpolated q at each pixel gives the
    // right place in the picture. Without it the picture would break visibly along the seam of the
    // two triangles.
    const auto vertex = [&](const Point& at, double u, double v, double q) { return draw::Vertex{at.x, at.y, colour, alpha, u * q, v * q, q}; };
    // For s and t of 2/3, the top corners get a q of 1.5 and the bottom ones 3: twice as much,
    // like the widths of the edges. The bottom left comes before the bottom right because a strip
    // forms its second triangle from the last three vertices.
    return std::array{vertex(p[0], 0, 0, 1 / s), vertex(p[1], 1, 0, 1 / t), vertex(p[3], 0, 1, 1 / (1 - t)), vertex(p[2], 1, 1, 1 / (1 - s))};
}

void draw_sprite_pos_fixed_col(Sprite sprite, double frame, double x1, double y1, double x2, double y2, double x3, double y3, double x4, double y4,
                               Colour colour, double alpha) {
    if (const auto strip = in_perspective({{x1, y1}, {x2, y2}, {x3, y3}, {x4, y4}}, colour, alpha)) draw::vertices(draw::Shape::strip, *strip, sprite, frame);
}

void draw_sprite_pos_fixed(Sprite sprite, double frame, double x1, double y1, double x2, double y2, double x3, double y3, double x4, double y4, double alpha) {
    draw_sprite_pos_fixed_col(sprite, frame, x1, y1, x2, y2, x3, y3, x4, y4, colour::white, alpha);
}

void draw_surface_pos_fixed(const draw::Surface& surface, double x1, double y1, double x2, double y2, double x3, double y3, double x4, double y4,
                            double alpha) {
    if (const auto strip = in_perspective({{x1, y1}, {x2, y2}, {x3, y3}, {x4, y4}}, colour::white, alpha))
        draw::surface_vertices(draw::Shape::strip, *strip, surface);
}

// --- Cards -------------------------------------------------------------------------------------------------------------------------

void draw_sprite_rotated_pivot(Sprite sprite, double frame, double x, double y, double xscale, double yscale, double pivot_x, double pivot_y, Colour colour,
                               double alpha, double angle, double strength) {
    // x, y comes in as the place of the sprite's origin. From here on it is the place of the
    // pivot, which stays put during the turn.
    x += (pivot_x - draw::sprite_xorigin(sprite)) * xscale;
    y += (pivot_y - draw::sprite_yorigin(sprite)) * yscale;
    // At 30 degrees and strength 0.5 this is -0.25, so the left edge is drawn at 0.8 of its height
    // and the right edge at 1.33.
    double nearer = -strength * sin_degrees(angle);
    // Exactly 1 or -1 would divide by 0 on the next line. A strength above 1 can go past that, and
    // then one of the sizes is negative.
    if (same(std::abs(nearer), 1)) nearer = std::copysign(0.99, nearer);
    const double left_size = 1 / (1 - nearer), right_size = 1 / (1 + nearer);
    // Beyond 90 degrees the cosine is negative, so left and right change sides and the picture
    // appears mirrored. Where it is 0, all corners lie on one line and in_perspective yields
    // nothing to draw.
    const double left = x - pivot_x * xscale * cos_degrees(angle) * left_size;
    const double right = x + (draw::sprite_width(sprite) - pivot_x) * xscale * cos_degrees(angle) * right_size;
    const double above = pivot_y * yscale, below = (draw::sprite_height(sprite) - pivot_y) * yscale;
    draw_sprite_pos_fixed_col(sprite, frame, left, y - above * left_size, right, y - above * right_size, right, y + below * right_size, left,
                              y + below * left_size, colour, alpha);
}

void draw_sprite_rotated_ext(Sprite sprite, double frame, double x, double y, double xscale, double yscale, Colour colour, double alpha, double angle,
                             double strength) {
    draw_sprite_rotated_pivot(sprite, frame, x, y, xscale, yscale, draw::sprite_width(sprite) / 2.0, draw::sprite_height(sprite) / 2.0, colour, alpha, angle,
                              strength);
}

// --- Slanted -------------------------------------------------------------------------------------------------------------------------

static void draw_corners(Sprite sprite, double frame, double x, double y, double angle, Colour colour, double alpha, Point (&corners)[4]) {
    const double c = cos_degrees(angle), s = sin_degrees(angle);
    // The corners come in relative to the origin and are overwritten in place. Both new
    // coordinates are computed before the assignment, so the second still uses the old x.
    for (Point& corner : corners) corner = {x + corner.x * c - corner.y * s, y + corner.x * s + corner.y * c};
    draw::sprite_corners(sprite, frame, corners, alpha, colour);
}

void draw_sprite_skew_ext(Sprite sprite, double frame, double x, double y, double xscale, double yscale, double angle, Colour colour, double alpha,
                          double sideways, double down) {
    const double width = draw::sprite_width(sprite), height = draw::sprite_height(sprite);
    const double left = -draw::sprite_xorigin(sprite), top = -draw::sprite_yorigin(sprite);
    // The origin's row and column keep their place.
    const double top_slide = -top / height * sideways, bottom_slide = top_slide - sideways, left_drop = left / width * down, right_drop = left_drop + down;
    // With a height of 40, an origin 10 below the top and 10 sideways, the top edge slides 2.5 to
    // the right and the bottom edge 7.5 to the left. The slides are added before scaling, so a
    // scale of 2 doubles them and a negative one mirrors them.
    Point corners[] = {{(left + top_slide) * xscale, (top + left_drop) * yscale},
                       {(left + width + top_slide) * xscale, (top + right_drop) * yscale},
                       {(left + width + bottom_slide) * xscale, (top + height + right_drop) * yscale},
                       {(left + bottom_slide) * xscale, (top + height + left_drop) * yscale}};
    draw_corners(sprite, frame, x, y, angle, colour, alpha, corners);
}

void draw_sprite_skew(Ref<> it, Sprite sprite, double frame, double sideways, double down) {
    draw_sprite_skew_ext(sprite, frame, it->x, it->y, it->xscale, it->yscale, it->angle, it->colour, it->alpha, sideways, down);
}

void draw_sprite_skew_ext_cute(Sprite sprite, double frame, double x, double y, double xscale, double yscale, double angle, Colour colour, double alpha,
                               double sideways, double down) {
    const double left = -draw::sprite_xorigin(sprite) * xscale, right = left + draw::sprite_width(sprite) * xscale;
    const double top = -draw::sprite_yorigin(sprite) * yscale, bottom = top + draw::sprite_height(sprite) * yscale;
    // Added after scaling, so the scale doesn't change these amounts. With 3 sideways the top edge
    // is 6 narrower and the bottom edge 6 wider; the centre stays, as the four shifts cancel out.
    // A negative xscale swaps which edge gets narrower.
    Point corners[] = {{left + sideways, top + down}, {right - sideways, top - down}, {right + sideways, bottom - down}, {left - sideways, bottom + down}};
    draw_corners(sprite, frame, x, y, angle, colour, alpha, corners);
}
