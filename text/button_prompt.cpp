#include "text/button_prompt.hpp"

#include "core/numbers.hpp"
#include "engine/draw.hpp"
#include "text/captions.hpp"
#include "text/glyphs.hpp"

double draw_button_prompt(double right, double top, int input, const std::string& before, const std::string& after) {
    const std::string name = scr_get_input_name(input);
    const bool is_picture = name.starts_with("\\*");
    const std::string gap = is_picture ? "  " : name;
    draw_text_outline(right, top, before + gap + after, colour::black, 2);
    if (is_picture) {
        const Sprite picture = scr_getbuttonsprite(name[2]);
        const double middle = right - draw::text_width(after) - draw::text_width(gap) / 2;
        draw::sprite(picture, 0, scr_even(middle - draw::sprite_width(picture)), scr_even(top + draw::text_height("A") / 2 - draw::sprite_height(picture)),
                     {2, 2});
    }
    return right - draw::text_width(before + gap + after);
}
