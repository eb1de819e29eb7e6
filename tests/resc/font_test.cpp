/*
 * Loads the fonts from assets/fonts, relative to the working directory, and compares the ink of
 * their letters with the cells of the texts that use them. A font that serves two alphabets is
 * listed once for each, because kana and ASCII have cells of different widths.
 */
#include "font.hpp"

#include <doctest/doctest.h>

using namespace resc;

// The writer uses the cells and lines of its text styles, not the font's sizes. Letters must fit into these without touching each other.
TEST_CASE("each font fits the cells and lines of the texts that use it") {
    struct Use {
        std::string font;
        double cell;
        int line;
        std::u32string text;
    };
    std::u32string ascii;
    for (char32_t letter = ' '; letter <= '~'; letter++) ascii += letter;
    const std::u32string kana = U"あいうえおがぱっゃんアイウエオヴー森雪選択画面。、！？";
    const Use uses[] = {
        {"fnt_main", 8, 18, ascii},    {"fnt_mainbig", 16, 28, ascii},        {"fnt_tinyzideza", 6, 18, ascii}, {"fnt_dotumche", 9, 20, ascii},
        {"fnt_8bit", 16, 20, ascii},   {"fnt_ja_main", 14, 18, kana},         {"fnt_ja_mainbig", 27, 30, kana}, {"fnt_ja_dotumche", 15.625, 20, kana},
        {"fnt_ja_8bit", 16, 20, kana}, {"fnt_ja_8bit_mixed", 20.8, 32, kana}, {"fnt_ja_main", 7, 18, ascii},    {"fnt_ja_mainbig", 13.5, 30, ascii},
    };
    for (const Use& use : uses) {
        const Font font = read_font("assets/fonts/" + use.font + ".font");
        for (const char32_t letter : use.text) {
            CAPTURE(use.font);
            CAPTURE(static_cast<unsigned>(letter));
            const auto glyph = font.glyphs.find(letter);
            // Stops the test if the letter is missing, because the checks below read through the
            // iterator.
            REQUIRE(glyph != font.glyphs.end());
            CHECK(glyph->second.x >= 0);
            // Ink may fill the cell to its edge: in a cell of 8, ink 7 wide at x = 1 still fits.
            CHECK(glyph->second.x + glyph->second.ink.w <= use.cell);
            CHECK(glyph->second.ink.h <= use.line);
        }
    }
}
