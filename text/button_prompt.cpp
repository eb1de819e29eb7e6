/*
 * Draws and measures a prompt that ends at a given right edge. Both functions look up the input's
 * name, then treat it either as a word within a single text or as a picture between two texts.
 * Their layouts must change together, or the measured width no longer fits the drawing.
 */
#include "text/button_prompt.hpp"

#include "engine/draw.hpp"
#include "text/captions.hpp"
#include "text/glyphs.hpp"

namespace {

constexpr double gap = 10;  // pixels between the words and the button's picture

std::string before_name(const std::string& before) { return before + (before.empty() ? "" : " "); }
// The third character selects the picture. Other names give an empty Sprite, which sends the
// callers to the version in words.
Sprite picture_of(const std::string& name) { return name.starts_with("\\*") ? scr_getbuttonsprite(name[2]) : Sprite(); }
double shown_width(Sprite picture) { return draw::sprite_width(picture) + 12; }

}  // namespace

double draw_button_prompt(double right, double top, int input, const std::string& before, const std::string& after) {
    // Works from right to left: each result is the right end for the next part.
    const auto write = [top](double to, const std::string& words) {
        draw_text_outline(to, top, words, colour::black, 2);
        return to - draw::text_width(words);
    };
    const std::string name = scr_get_input_name(input);
    const Sprite picture = picture_of(name);
    if (!picture) return write(right, before_name(before) + name + after);
    const double left = write(right, after) - shown_width(picture);
    draw::sprite(picture, 0, left, top + draw::text_height("A") / 2 - 12, {2, 2});
    // The gap belongs to `before`, so without those words the prompt begins at the picture.
    return before.empty() ? left : write(left - gap, before);
}

double button_prompt_width(int input, const std::string& before, const std::string& after) {
    const std::string name = scr_get_input_name(input);
    const Sprite picture = picture_of(name);
    if (!picture) return draw::text_width(before_name(before) + name + after);
    return (before.empty() ? 0 : draw::text_width(before) + gap) + shown_width(picture) + draw::text_width(after);
}
