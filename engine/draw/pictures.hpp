// The table of pictures: sizes, shapes, and where each frame lies.
#pragma once

#include "../draw.hpp"
#include "textures.hpp"

namespace draw {

struct Ink {
    Part part;               // everything outside is transparent
    bool is_opaque = false;  // every pixel inside is opaque
};

struct Picture {
    std::string name;
    int width = 32, height = 32, xorigin = 0, yorigin = 0, frames = 1;
    bool is_known = true;  // false: its name isn't in the table
    Mask mask;
    std::vector<std::vector<bool>> solid;  // the pixels of an exact mask, loaded on first use

    std::string page;             // the file with its frames; empty for placeholders and pictures made at run time
    const Texture* on = nullptr;  // the page's texture, once it is loaded
    struct Corner {
        int x = 0, y = 0;
    };
    std::vector<Corner> corners;
    std::vector<Ink> ink;               // per frame; empty until the page is loaded
    std::vector<bool> opaque;           // for a tile set: which blocks of 8 x 8 pixels are opaque
    std::vector<Texture> own_textures;  // instead of a page: pictures made at run time, or placeholders

    int frame(double number) const;  // 0..frames - 1
};

void open_pictures(const std::string& assets);
void close_pictures();

Picture* picture(Sprite);              // null for no sprite; a placeholder if the name isn't in the table
Piece piece_of(Sprite, double frame);  // none without a display
Ink ink_of(Sprite, double frame);
bool is_opaque(Sprite, const Part&);     // for parts of a tile set
Texture& page(const std::string& file);  // loaded on first use; without an id if that fails
Sprite add_picture(Picture);             // under a generated name
void remove_picture(Sprite);

}  // namespace draw
