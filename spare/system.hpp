// Functions for the platform, corner colours and music. The game doesn't use them now (docs/frame.md).
#pragma once

#include "core/platform.hpp"
#include "core/sounds.hpp"

bool scr_is_valid_mic_platform();
// As in core/shapes.hpp, with a colour for each corner.
void ossafe_fill_rectangle_color(double x1, double y1, double x2, double y2, Colour top_left, Colour top_right, Colour bottom_right, Colour bottom_left);
Sound mus_initplay(const std::string& file);
