// Pictures in the graphics card's memory.
#pragma once

#include "png.hpp"

namespace draw {

struct Texture {
    unsigned id = 0;
    int width = 0, height = 0;
    bool has_white = false;  // its last row is white: shapes can be drawn with it, in one go with the pictures
};

// A texture that can be drawn on.
struct Target {
    Texture texture;
    unsigned buffer = 0;
    bool is_frame = false;  // nobody draws with it
};

// Part of a texture, in its pixels.
struct Piece {
    const Texture* texture = nullptr;
    double left = 0, top = 0, width = 0, height = 0;
    bool is_opaque = false;  // nothing in it is see-through
    explicit operator bool() const { return texture != nullptr; }
};

Texture upload(const Image&);
Texture upload_letters(const Image&);       // white ones keep only their alpha: the Japanese fonts are big
Target make_target(int width, int height);  // see-through
Image read_back(const Target&);
void release(Texture&);
void release(Target&);

}  // namespace draw
