#pragma once

#include "../draw.hpp"

namespace draw {

Point in_frame(int x, int y);  // a point of the window, in the frame's pixels
void rest(bool);        // true: nothing is drawn for now, on any target

}  // namespace draw
