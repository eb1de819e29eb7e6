// Render targets: the frame and the game's surfaces.
#pragma once

#include "../draw.hpp"
#include "textures.hpp"

namespace draw {

void open_surfaces();
void close_surfaces();
void count_frame();
const Target& frame();
bool is_on_frame();  // false while a surface is drawn on
void start_frame();  // makes the frame the target, and ends all open Onto and Within blocks
Piece piece_of(const Surface&);
void write_pixels(const Surface&, const Image&);  // of the same size
Image frame_pixels();                             // of the last finished frame

}  // namespace draw
