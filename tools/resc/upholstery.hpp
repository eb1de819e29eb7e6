// Walls of tufted cushions: what the cliffs are made of where things from a couch became a world.
#pragma once

#include "canvas.hpp"

namespace resc {

inline constexpr int cushion_width = 80, cushion_height = 40;

// The wall's colour at x, y. Ramp: gap, shadow, body, light, rim. Every second row is moved by half a cushion.
Colour cushion(int x, int y, const std::string& ramp);

}  // namespace resc
