#include "show/halls/marquee.hpp"

#include "core/numbers.hpp"
#include "gfx/masks.hpp"

void obj_dw_ch3_teevie_marquee::draw() {
    constexpr double height = 16, pace = 2;
    xpos += pace;
    const draw::Keep keep;
    draw::state().colour = colour::black;
    draw::rectangle(x, y, x + strip - 1, y + height - 1);
    scr_draw_set_mask(true);
    draw::rectangle(x, y, x + strip - 1, y + height - 1);
    scr_draw_in_mask_begin();
    scr_loc_set_draw_font("8bit");
    draw::state().colour = colour::white;
    draw::text(scr_even(x - xpos), y, words());
    if (xpos >= draw::text_width(words())) xpos = -strip;
    scr_draw_in_mask_end();
}
