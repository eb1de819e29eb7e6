/*
 * Draws the card and its translated words at the camera's corner, and counts only the frames for
 * which it is shown.
 */
#include "show/stage/technical_difficulties.hpp"

#include "core/language.hpp"
#include "core/numbers.hpp"
#include "core/timed.hpp"
#include "core/view.hpp"
#include "pictures/tv_world.hpp"

namespace {
constexpr int between_tears = 60, tear_time = 8;  // frames
constexpr double last_picture = 5;
constexpr double words_x = 109, words_y = 312;
}  // namespace

void obj_dw_technical_difficulties::draw() {
    if (con < 0) return;
    // The remainder 1 starts a tear on the very first frame. It ends 9 frames later, back at
    // picture 0, long before the next one.
    if (++warp_timer % between_tears == 1) {  // the picture tears for a moment
        scr_lerpvar(this, &obj_dw_technical_difficulties::anim, 0, last_picture, tear_time);
        scr_delay_var(this, &obj_dw_technical_difficulties::anim, 0, tear_time + 1);
    }
    draw::sprite(spr_dw_screen_technical_difficulties, anim, camerax(), cameray());
    draw::sprite(scr_loc_get_sprite("spr_dw_screen_technical_words"), 0, camerax() + words_x, cameray() + words_y);
}
