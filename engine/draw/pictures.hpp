// The table of pictures: sizes, shapes, and where each frame lies.
#pragma once

#include "../draw.hpp"
#include "textures.hpp"

namespace draw {

struct Ink {
    Part part;               // beyond it everything is see-through
    bool is_opaque = false;  // within it nothing is
};

struct Picture {
    std::string name;
    int width = 32, height = 32, xorigin = 0, yorigin = 0, frames = 1;
    bool is_known = true;  // false: its name isn't in the table
    Mask mask;
    std::vector<std::vector<bool>> solid;  // what an exact mask points to; read when first asked for

    std::string page;             // the file with its frames; none: it is still to be drawn
    const Texture* on = nullptr;  // the same, once it was read
    struct Corner {
        int x = 0, y = 0;
    };
    std::vector<Corner> corners;
    std::vector<Ink> ink;      // of each frame; none until the page was read
    std::vector<bool> opaque;  // of a tile set: which blocks of 8 x 8 pixels are it
    std::vector<Texture> own;  // in place of a page: what was made while playing, or labelled boxes

    int frame(double number) const;  // 0..frames - 1
};

void open_pictures(const std::string& assets);
void close_pictures();

Picture* picture(Sprite);              // null for no sprite; a labelled box when its name isn't in the table
Piece piece_of(Sprite, double frame);  // none without a display
Ink ink_of(Sprite, double frame);
bool is_opaque(Sprite, const Part&);     // a tile
Texture& page(const std::string& file);  // read when first asked for; without an id when that fails
Sprite add_picture(Picture);             // under a name of its own
void remove_picture(Sprite);

}  // namespace draw
