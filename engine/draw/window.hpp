#pragma once

#include "../draw.hpp"

namespace draw {

Point in_frame(int x, int y);  // a point of the window, in the frame's pixels

enum class Skipped { none, frame, all };
void skip_drawing(Skipped);  // skips drawing on the frame, or on all targets

// Ages in frames of what the game has drawn and kept. They tell a play which frames it has to draw.
struct Kept {
    std::vector<long> made;     // copies of the frame, last drawings on surfaces, sprites made at run time
    std::vector<long> painted;  // drawings on surfaces that still show them
};
Kept kept_pictures();

}  // namespace draw
