#include "text/button_prompt.hpp"

#include "engine/draw.hpp"
#include "text/captions.hpp"
#include "text/glyphs.hpp"

double draw_button_prompt(double right, double top, int input, const std::string& before, const std::string& after) {
    const std::string name = scr_get_input_name(input);
    const bool is_picture = name.starts_with("\\*");
    draw_text_outline(right, top, before + (is_picture ? "   " : name) + after, colour::black, 2);
    const double left = right - draw::text_width(after) - draw::text_width("   ");
    if (is_picture) draw::sprite(scr_getbuttonsprite(name[2]), 0, left, top + 4, {2, 2});
    return right - draw::text_width(before + (is_picture ? "   " : name) + after);
}
