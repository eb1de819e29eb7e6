/*
 * Slides a yellow line with the number of the take across a black bar, holds it in the middle,
 * slides it out and destroys the object, all timed by one counter that draw() raises.
 */
#include "scenes/show/take_card.hpp"

#include "core/language.hpp"
#include "core/numbers.hpp"
#include "core/view.hpp"
#include "text/messages.hpp"

void obj_gameover_retry::draw() {
    constexpr int shown_for = 55, slide_time = 8;
    if (++timer > shown_for) return destroy();
    // At timer 4 the smallest share is 0.5, so the text is 320 pixels off its place.
    const double away = 640 * (1 - std::min({1.0, timer / static_cast<double>(slide_time), (shown_for - timer) / static_cast<double>(slide_time)}));
    const double left = camerax(), top = cameray();
    const draw::Keep keep;
    draw::state().colour = colour::black;
    draw::rectangle(left, top + 352, left + 640, top + 430);
    scr_loc_set_draw_font("8bit");
    draw::state().align = draw::Align::centre;
    draw::state().colour = colour::yellow;
    draw::text(left + 320 + (timer < shown_for / 2 ? away : -away), top + 368, stringsetsubloc("TAKE ~1!", "kitchen_take", fmt::format("{}", take)),
               {.xscale = 3, .yscale = 3});
}
