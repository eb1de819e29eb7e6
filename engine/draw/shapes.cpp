// Draws shapes, and lists of vertices.
#include <algorithm>
#include <cmath>
#include <numbers>

#include "batch.hpp"
#include "pictures.hpp"
#include "seen.hpp"
#include "surfaces.hpp"

namespace draw {

namespace {

// The corners of a shape share one u and v, so the whole of it samples a single place of the white
// texture. The defaults are evaluated at each call, and so follow the current state.
batch::Corner corner(const batch::White& white, double x, double y, Colour colour = state().colour, double alpha = state().alpha) {
    return {x, y, white.u, white.v, colour, alpha};
}

// Right and bottom are exclusive here; callers that mean whole pixels add 1.
void box(double left, double top, double right, double bottom, const Colour (&colours)[4]) {
    const batch::White white = batch::white();
    batch::quad(white.texture,
                {corner(white, left, top, colours[0]), corner(white, right, top, colours[1]), corner(white, right, bottom, colours[2]),
                 corner(white, left, bottom, colours[3])},
                true);
}

void box(double left, double top, double right, double bottom) {
    const Colour colour = state().colour;
    box(left, top, right, bottom, {colour, colour, colour, colour});
}

// A stroke from pixel to pixel, both included.
void stroke(const Texture& texture, batch::Corner from, batch::Corner to, double width) {
    const double dx = to.x - from.x, dy = to.y - from.y, length = std::hypot(dx, dy);
    // A stroke without length gets a direction to the right, which makes it a dot instead of
    // dividing by zero.
    const double along_x = length > 0 ? dx / length : 1, along_y = length > 0 ? dy / length : 0;
    double across_x = -along_y * width / 2, across_y = along_x * width / 2;
    // A thin line has one pixel in each column, or in each row when it is steep.
    const bool thin = width <= 1, steep = std::abs(dy) > std::abs(dx);
    if (thin) {
        // A thin line is widened straight up and down, or sideways when steep, not at a right
        // angle to its direction.
        across_x = steep ? -width / 2 : 0;
        across_y = steep ? 0 : width / 2;
    }
    // Extends both ends by half a pixel, for thin lines measured along the longer axis. From (0,
    // 0) to (4, 2), along_x is about 0.894 and reach about 0.559, so the ends move by 0.5 in x and
    // the stroke spans x from 0 to 5: the columns 0 to 4.
    const double reach = thin ? 0.5 / std::max(std::abs(along_x), std::abs(along_y)) : 0.5;
    const auto moved = [&](batch::Corner corner, double forth, double side) {
        // The 0.5 goes from a pixel's top left corner to its middle.
        corner.x += 0.5 + along_x * forth + across_x * side;
        corner.y += 0.5 + along_y * forth + across_y * side;
        return corner;
    };
    batch::quad(texture, {moved(from, -reach, -1), moved(to, reach, -1), moved(to, reach, 1), moved(from, -reach, 1)});
}

void stroke(double x1, double y1, double x2, double y2, double width) {
    const batch::White white = batch::white();
    stroke(white.texture, corner(white, x1, y1), corner(white, x2, y2), width);
}

// Draws an ellipse as a polygon, or as a ring of quads one pixel wide. When filled with 16 pieces,
// the passes cut off 8, 4 and 2 triangles; the last pass adds one without area, because corner 16
// is corner 0 again.
void round(double x, double y, double xradius, double yradius, bool outline) {
    if (!batch::is_open() || xradius <= 0 || yradius <= 0) return;
    const batch::White white = batch::white();
    // About two pieces per pixel of the larger radius: 20 gives 40, while 3 is raised to 16 and 60
    // is held at 96.
    const int pieces = std::clamp(static_cast<int>(std::max(xradius, yradius) * 2), 16, 96);
    const auto at = [&](int i, double inset) {
        const double angle = 2 * std::numbers::pi * i / pieces;
        // The max keeps the inner edge of a ring from turning inside out when a radius is below 1.
        return corner(white, x + std::cos(angle) * std::max(xradius - inset, 0.0), y + std::sin(angle) * std::max(yradius - inset, 0.0));
    };
    if (outline) {
        for (int i = 0; i < pieces; i++) batch::quad(white.texture, {at(i, 0), at(i + 1, 0), at(i + 1, 1), at(i, 1)});
        return;
    }
    // Cuts off every second corner until nothing is left. Long thin triangles around the centre would render much slower.
    for (int step = 1; step < pieces; step *= 2)
        for (int i = 0; i + step < pieces; i += 2 * step) batch::triangle(white.texture, at(i, 0), at(i + step, 0), at(std::min(i + 2 * step, pieces), 0));
}

void shape(Shape shape, std::span<const Vertex> vertices, const Piece& piece) {
    const auto corner = [&](std::size_t i) {
        const Vertex& it = vertices[i];
        // u and v arrive multiplied by q and run from 0 to 1 across the piece once divided by it.
        // With u = 1, q = 2 and a piece 32 wide at 64, the corner lies at 80 on the page.
        return batch::Corner{it.x, it.y, piece.left + it.u / it.q * piece.width, piece.top + it.v / it.q * piece.height, it.colour, it.alpha, it.q};
    };
    const std::size_t count = vertices.size();
    switch (shape) {
        case Shape::triangles:
            // Starting at the third vertex means that a remainder too short for a triangle is left
            // out, and that fewer than three draw nothing.
            for (std::size_t i = 2; i < count; i += 3) batch::triangle(*piece.texture, corner(i - 2), corner(i - 1), corner(i));
            break;
        case Shape::strip:
            for (std::size_t i = 2; i < count; i++) batch::triangle(*piece.texture, corner(i - 2), corner(i - 1), corner(i));
            break;
        case Shape::fan:
            for (std::size_t i = 2; i < count; i++) batch::triangle(*piece.texture, corner(0), corner(i - 1), corner(i));
            break;
        case Shape::lines:
            for (std::size_t i = 1; i < count; i += 2) stroke(*piece.texture, corner(i - 1), corner(i), 1);
            break;
        case Shape::line_strip:
            for (std::size_t i = 1; i < count; i++) stroke(*piece.texture, corner(i - 1), corner(i), 1);
            break;
    }
}

}  // namespace

// Both corners are included and may come in either order, so two equal points fill one pixel.
void rectangle(double x1, double y1, double x2, double y2, bool outline) {
    const auto [left, right] = std::minmax({x1, x2});
    const auto [top, bottom] = std::minmax({y1, y2});
    if (!outline) {
        // Only this filled kind in one colour is remembered as a cover; outlines and rectangles
        // with four colours are not.
        remember_rectangle(left, top, right + 1, bottom + 1, state().alpha);
        return box(left, top, right + 1, bottom + 1);
    }
    // The four strips don't overlap: the sides start below the top row and end above the bottom
    // one. Otherwise a translucent outline would be darker or lighter at its corners.
    box(left, top, right + 1, top + 1);
    // With a single row, the top strip is already the whole outline; likewise a single column
    // needs no right side.
    if (bottom <= top) return;
    box(left, bottom, right + 1, bottom + 1);
    box(left, top + 1, left + 1, bottom);
    if (right > left) box(right, top + 1, right + 1, bottom);
}

// The colours go clockwise from the top left of the sorted rectangle, whichever corner was passed
// first.
void rectangle(double x1, double y1, double x2, double y2, const Colour (&corners)[4]) {
    const auto [left, right] = std::minmax({x1, x2});
    const auto [top, bottom] = std::minmax({y1, y2});
    box(left, top, right + 1, bottom + 1, corners);
}

void line(double x1, double y1, double x2, double y2, double width) { stroke(x1, y1, x2, y2, width); }

void line(double x1, double y1, double x2, double y2, double width, Colour from, Colour to) {
    const batch::White white = batch::white();
    stroke(white.texture, corner(white, x1, y1, from), corner(white, x2, y2, to), width);
}

void circle(double x, double y, double radius, bool outline) { round(x, y, radius, radius, outline); }

void ellipse(double x1, double y1, double x2, double y2, bool outline) {
    // Counts both edge pixels: x from 10 to 19 gives the centre 15 and the radius 5, which spans
    // 10 to 20.
    round((x1 + x2 + 1) / 2, (y1 + y2 + 1) / 2, (std::abs(x2 - x1) + 1) / 2, (std::abs(y2 - y1) + 1) / 2, outline);
}

void triangle(double x1, double y1, double x2, double y2, double x3, double y3, bool outline) {
    if (outline) {
        stroke(x1, y1, x2, y2, 1);
        stroke(x2, y2, x3, y3, 1);
        return stroke(x3, y3, x1, y1, 1);
    }
    const batch::White white = batch::white();
    batch::triangle(white.texture, corner(white, x1, y1), corner(white, x2, y2), corner(white, x3, y3));
}

void point(double x, double y) { box(x, y, x + 1, y + 1); }

void vertices(Shape kind, std::span<const Vertex> vertices) {
    const batch::White white = batch::white();
    // A width and height of 0 put the vertices on the same white place, whatever their u and v.
    shape(kind, vertices, {&white.texture, white.u, white.v, 0, 0});
}

void vertices(Shape kind, std::span<const Vertex> vertices, Sprite sprite, double frame) {
    // Nothing is drawn when there is no piece, as without a display.
    if (const Piece piece = piece_of(sprite, frame)) shape(kind, vertices, piece);
}

void surface_vertices(Shape kind, std::span<const Vertex> vertices, const Surface& surface) {
    if (const Piece piece = piece_of(surface)) shape(kind, vertices, piece);
}

}  // namespace draw
