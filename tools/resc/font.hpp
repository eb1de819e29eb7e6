// A pixel font as fonts and lettering use it: read from a *.font description or from rows of letters.
#pragma once

#include <map>

#include "canvas.hpp"
#include "files.hpp"

namespace resc {

struct Glyph {
    Canvas ink;        // '#' where it is inked, a palette letter where it is coloured
    int x = 0, y = 0;  // of the ink's corner: from the pen; in a font from the top of the line, in an alphabet from the baseline
    int advance = 0;
};

struct Font {
    int size = 0;    // height of a letter's drawing
    int ascent = 0;  // from the top of the line to the baseline
    int line = 0;    // from one line to the next
    std::map<char32_t, Glyph> glyphs;
};

// *.letters: an own alphabet. A letter moves the pen by its width; what stands between letters is up to who sets them.
std::map<char32_t, Glyph> read_letters(const path&);
void colour(Canvas& ink, std::string_view colours);  // from top to bottom
std::u32string characters(std::string_view utf8);

// The letters of a font file in /usr/share/fonts, without smoothing. `which` is empty, `ascii` for those letters alone, or
// `jis` for a font that hides that its numbers are Japanese ones.
std::map<char32_t, Glyph> read_face(const std::string& name, int size, const std::string& which);

// *.font: where a font's letters come from, and how they stand in their cells. docs/assets.md shows one.
Font read_font(const path&);

}  // namespace resc
