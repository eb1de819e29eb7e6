#pragma once

#include "../draw.hpp"

namespace draw {

Point in_frame(int x, int y);  // a point of the window, in the frame's pixels

enum class Rest { none, frame, all };
void rest(Rest);  // what isn't drawn for now

// Of the pictures that the game has kept so far.
struct Kept {
    std::vector<long> made;     // how many frames ago it copied the frame, drew last on a surface, made a sprite
    std::vector<long> painted;  // how many frames ago it drew something on a surface that is still there
};
Kept kept_pictures();

}  // namespace draw
