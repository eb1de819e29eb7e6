// A small indexed picture, with the drawing functions that all makers of pictures use.
#pragma once

#include <algorithm>
#include <cmath>
#include <cstdint>
#include <filesystem>
#include <string>
#include <vector>

namespace resc {

// A colour is its letter in assets/palette.txt; '.' is transparent.
using Colour = char;

Colour darker(Colour c, int steps = 1);  // along its ramp, stopping at the end
Colour lighter(Colour c, int steps = 1);

struct Canvas {
    int w = 0, h = 0;
    std::string px;  // w*h letters, row by row

    Canvas() = default;
    Canvas(int w, int h) : w(w), h(h), px(static_cast<std::size_t>(w * h), '.') {}

    bool inside(int x, int y) const { return x >= 0 && y >= 0 && x < w && y < h; }
    Colour at(int x, int y) const { return inside(x, y) ? px[static_cast<std::size_t>(y * w + x)] : '.'; }
    void put(int x, int y, Colour c) {
        if (inside(x, y)) px[static_cast<std::size_t>(y * w + x)] = c;
    }
    void rect(int x, int y, int width, int height, Colour c);
    void ellipse(double cx, double cy, double rx, double ry, Colour c);
    void line(int x1, int y1, int x2, int y2, Colour c);
    void fill(int x, int y, Colour c);                                 // flood fill of one colour's area
    void rows(int x, int y, const std::vector<std::string>& letters);  // '.' leaves what is below
    void blit(const Canvas& other, int x, int y, bool mirrored = false);
    void outline(Colour c = '1');  // on the transparent pixels around the shape
    Canvas mirrored() const;
    Canvas enlarged(int times) const;
    Canvas part(int x, int y, int width, int height) const;  // transparent where it extends beyond the edge
};

// One named picture of the game with all its frames.
struct Picture {
    std::string name;
    std::vector<Canvas> frames;
};

// Every kind of picture source has one maker: it reads a source and returns what it draws.
std::vector<Picture> draw_letters(const std::filesystem::path& source);    // *.pic   rows of letters
std::vector<Picture> draw_figure(const std::filesystem::path& source);     // *.fig   a walking figure's recipe
std::vector<Picture> draw_portrait(const std::filesystem::path& source);   // *.face  a speaker's expressions
std::vector<Picture> draw_lettering(const std::filesystem::path& source);  // *.words a text drawn as a picture
std::vector<Picture> draw_tiles(const std::filesystem::path& source);      // *.tiles the tiles of rooms

// These makers write their files themselves. They run in parallel, so they must not keep state between calls.
void render_tiles(const std::filesystem::path& source, const std::filesystem::path& folder);   // *.tiles -> NAME.png and NAME.tsj for Tiled
std::string tile_set_text(const std::filesystem::path& source);                                // only the text of NAME.tsj
void render_board(const std::filesystem::path& source, const std::filesystem::path& folder);   // *.board -> the room's map
void render_font(const std::filesystem::path& source, const std::filesystem::path& folder);    // *.font -> NAME.png and NAME.tsv
void render_sounds(const std::filesystem::path& source, const std::filesystem::path& folder);  // *.sfx  -> NAME.wav
void render_song(const std::filesystem::path& source, const std::filesystem::path& folder);    // *.song -> NAME.ogg

}  // namespace resc
