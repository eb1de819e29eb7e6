#pragma once

#include "../draw.hpp"

namespace draw {

Point in_frame(int x, int y);  // a point of the window, in the frame's pixels
void rest(bool);               // true: nothing is drawn for now, on any target
// How many frames ago the game last drew on each surface, and made each picture, that it still has.
std::vector<long> ages_of_kept_pictures();

}  // namespace draw
