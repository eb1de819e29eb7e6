#include "text/button_prompt.hpp"

#include "engine/draw.hpp"
#include "text/captions.hpp"
#include "text/glyphs.hpp"

double draw_button_prompt(double right, double top, int input, const std::string& before, const std::string& after) {
    const auto write = [top](double to, const std::string& words) {
        draw_text_outline(to, top, words, colour::black, 2);
        return to - draw::text_width(words);
    };
    const std::string name = scr_get_input_name(input);
    if (!name.starts_with("\\*")) return write(right, before + (before.empty() ? "" : " ") + name + after);
    const Sprite picture = scr_getbuttonsprite(name[2]);
    const double left = write(right, after) - draw::sprite_width(picture) - 12;
    draw::sprite(picture, 0, left, top + draw::text_height("A") / 2 - 12, {2, 2});
    return before.empty() ? left : write(left - 10, before);
}
