// Pixel fonts, for the game's texts and for words drawn as pictures.
#pragma once

#include <map>

#include "canvas.hpp"
#include "files.hpp"

namespace resc {

struct Glyph {
    Canvas ink;        // '#' where it is inked, a palette letter where it is coloured
    int x = 0, y = 0;  // the ink's upper left corner: x from the pen, y from the top of the line in a font, from the baseline in an alphabet
    int advance = 0;
};

struct Font {
    int size = 0;    // same as `line`; the game makes the box for a missing letter half as wide
    int ascent = 0;  // from the top of the line to the baseline
    int line = 0;    // from one line to the next
    std::map<char32_t, Glyph> glyphs;
};

// *.letters: an alphabet drawn for the game. A letter's advance is its width; the caller adds the spacing.
std::map<char32_t, Glyph> read_letters(const path&);
void colour(Canvas& ink, std::string_view colours);  // replaces '#' by these colours, from top to bottom
std::u32string characters(std::string_view utf8);

// The letters of a font file in /usr/share/fonts, without smoothing. `which`: empty, `ascii` for only those letters, or `jis` for a font
// that doesn't declare its Japanese character codes.
std::map<char32_t, Glyph> read_face(const std::string& name, int size, const std::string& which);

// *.font: lists the sources of a font's letters, and says how they are spaced. docs/assets.md shows one.
Font read_font(const path&);

}  // namespace resc
