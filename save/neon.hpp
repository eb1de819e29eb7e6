// The look of the screens around the game: violet glass and neon tubes.
#pragma once

#include "engine/types.hpp"

namespace neon {

inline constexpr Colour text = rgb(0xf6, 0xf4, 0xec), chosen = rgb(0xf8, 0xd8, 0x78), wrong = rgb(0xf0, 0x78, 0x68), dim = rgb(0x6f, 0x54, 0x88);
inline constexpr Colour violet = rgb(0xc8, 0x68, 0xe8), teal = rgb(0x34, 0xc0, 0xc0), green = rgb(0x78, 0xf8, 0x48);
inline constexpr Colour glass = rgb(0x1b, 0x14, 0x26), glow = rgb(0x49, 0x34, 0x60);

void draw_frame(double x, double y, double width, double height);  // dark glass within a glowing tube

}  // namespace neon
