// Pictures in the graphics card's memory.
#pragma once

#include "png.hpp"

namespace draw {

struct Texture {
    unsigned id = 0;
    int width = 0, height = 0;
    bool has_white = false;  // its last row is white, so that shapes can be drawn in the same call as pictures
};

// A texture that can be drawn on.
struct Target {
    Texture texture;
    unsigned buffer = 0;
    bool is_frame = false;  // true for the frame, which is never used as a texture
};

// Part of a texture, in its pixels.
struct Piece {
    const Texture* texture = nullptr;
    double left = 0, top = 0, width = 0, height = 0;
    bool is_opaque = false;  // has no transparent pixels
    explicit operator bool() const { return texture != nullptr; }
};

Texture upload(const Image&);
Texture upload_letters(const Image&);       // white letters are stored as alpha only, because the Japanese fonts are big
Target make_target(int width, int height);  // transparent
Image read_back(const Target&);
void release(Texture&);
void release(Target&);

}  // namespace draw
