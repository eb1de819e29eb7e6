/*
 * Draws a framed strip and moves a text through it by 2 pixels per draw, with a mask that cuts the
 * text off at the strip's edges.
 */
#include "show/halls/marquee.hpp"

#include "core/numbers.hpp"
#include "gfx/masks.hpp"

void obj_dw_ch3_teevie_marquee::draw() {
    constexpr double height = 20, pace = 2;
    constexpr Colour gold = rgb(240, 176, 64), wood = rgb(88, 24, 48);  // of its frame
    xpos += pace;
    const draw::Keep keep;
    const auto plate = [this](double rim, Colour colour) {
        draw::state().colour = colour;
        draw::rectangle(x - rim, y - rim, x + strip + rim - 1, y + height + rim - 1);
    };
    plate(8, colour::black);
    plate(6, gold);
    plate(4, wood);
    plate(0, colour::black);
    scr_draw_set_mask(true);
    draw::rectangle(x, y, x + strip - 1, y + height - 1);
    scr_draw_in_mask_begin();
    scr_loc_set_draw_font("8bit");
    draw::state().colour = colour::white;
    draw::text(scr_even(x - xpos), y, words());
    // Restarts with the text just outside the right edge: with a strip of 80 and a text 200 wide,
    // xpos goes from -80 to 200 in 140 draws.
    if (xpos >= draw::text_width(words())) xpos = -strip;
    scr_draw_in_mask_end();
}
