// Draws a piece of a texture. Shared by sprites, surfaces and letters.
#pragma once

#include <cmath>

#include "../angles.hpp"
#include "batch.hpp"

namespace draw {

struct Area {
    double left, top, right, bottom;
};

// Draws the piece over `area`, which is relative to x, y, and is scaled and rotated about that point.
inline void put(const Piece& piece, const Area& area, double x, double y, const Look& look, const Colour (&colours)[4]) {
    const bool turned = std::abs(look.angle) > 0;
    const double c = turned ? cos_degrees(look.angle) : 1, s = turned ? sin_degrees(look.angle) : 0;
    const auto corner = [&](double dx, double dy, double u, double v, Colour colour) {
        dx *= look.xscale;
        dy *= look.yscale;
        return batch::Corner{x + dx * c + dy * s, y - dx * s + dy * c, u, v, colour, look.alpha};
    };
    const double right = piece.left + piece.width, bottom = piece.top + piece.height;
    batch::quad(*piece.texture,
                {corner(area.left, area.top, piece.left, piece.top, colours[0]), corner(area.right, area.top, right, piece.top, colours[1]),
                 corner(area.right, area.bottom, right, bottom, colours[2]), corner(area.left, area.bottom, piece.left, bottom, colours[3])},
                piece.is_opaque);
}

inline void put(const Piece& piece, const Area& area, double x, double y, const Look& look) {
    put(piece, area, x, y, look, {look.colour, look.colour, look.colour, look.colour});
}

}  // namespace draw
