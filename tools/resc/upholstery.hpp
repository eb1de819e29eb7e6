// Walls of tufted cushions, for the cliffs of the world that was made from a couch.
#pragma once

#include "canvas.hpp"

namespace resc {

inline constexpr int cushion_width = 80, cushion_height = 40;

// The wall's colour at x, y. Ramp: gap, shadow, body, light, rim. Every second row is moved by half a cushion.
Colour cushion(int x, int y, const std::string& ramp);

}  // namespace resc
