/*
 * Runs the drops and fades of the signs from draw() and then paints them as stacked layers. Scenes
 * set flags for this: a drop request is cleared as soon as it is read, `recovery_mode` when the
 * fade is complete. `gray_mode` stays on until `recovery_mode` ends it, and wins over nothing if
 * both are set.
 */
#include "show/stage/mystery_sign.hpp"

#include "core/depth.hpp"
#include "core/language.hpp"
#include "core/numbers.hpp"
#include "core/timed.hpp"
#include "pictures/studio.hpp"

namespace {
// A full change of alpha takes 50 frames on the way out and 5 on the way back.
constexpr double fade_out = 0.02, come_back = 0.2;  // alpha per frame
constexpr double banner_down = 2, sign_down = 60;
constexpr int drop_time = 18;
constexpr double killed_x = 330, killed_y = 120;

void put(Sprite picture, double frame, double x, double y, double alpha, Colour colour = colour::white) {
    draw::sprite(picture, frame, x, y, {2, 2, 0, colour, alpha});
}
}  // namespace

void obj_dw_tv_mystery_sign::create() { scr_depth(this); }

void obj_dw_tv_mystery_sign::draw() {
    if (is_animated) sign_anim += 0.2;
    // The request is cleared as it is read; otherwise each frame would start another move.
    if (std::exchange(banner_drop, false))
        scr_lerpvar(this, &obj_dw_tv_mystery_sign::banner_y_pos, banner_y_pos, banner_down, drop_time, ease::quad, ease::out);
    if (std::exchange(sign_drop, false)) scr_lerpvar(this, &obj_dw_tv_mystery_sign::sign_y_pos, sign_y_pos, sign_down, drop_time, ease::bounce, ease::out);

    if (recovery_mode) gray_mode = false;
    if (gray_mode) {
        normal_mode = false;
        fade_signs(1, fade_out);
    } else if (recovery_mode) {
        fade_signs(0, come_back);
        // After a fade by `gray_mode`, no other layer has further to go than this card, and all
        // use the same step, so the rest is done when it has gone.
        if (same(killed_alpha, 0)) {
            normal_mode = true;
            recovery_mode = false;
        }
    }
    draw_layers();
}

void obj_dw_tv_mystery_sign::fade_signs(double broken, double step) {
    for (double* lit : {&banner_alpha, &sign_alpha}) *lit = scr_approach(*lit, 1 - broken, step);
    for (double* off : {&banner_dark_alpha, &killed_alpha}) *off = scr_approach(*off, broken, step);
    // Goes only to 0.5, which it reaches after 25 frames while the others take 50.
    for (double* grey : {&banner_gray_alpha, &sign_gray_alpha}) *grey = scr_approach(*grey, broken / 2, step);
}

void obj_dw_tv_mystery_sign::draw_layers() const {
    const Sprite banner = scr_loc_get_sprite("spr_dw_tv_mysterySign");
    put(banner, 0, banner_x_pos, banner_y_pos, banner_alpha);
    put(banner, 0, banner_x_pos, banner_y_pos, banner_dark_alpha, colour::black);
    put(scr_loc_get_sprite("spr_dw_tv_mysterySign_gray"), 0, banner_x_pos, banner_y_pos, banner_gray_alpha);
    put(scr_loc_get_sprite("spr_dw_tv_tvtimeSign_half"), sign_anim, sign_x_pos, sign_y_pos, sign_alpha);
    // `banner_dark_alpha` serves this sign, too. The black copy uses the same frame as the lit
    // picture, so their outlines match.
    put(scr_loc_get_sprite("spr_dw_tv_tvtimeSign_half"), sign_anim, sign_x_pos, sign_y_pos, banner_dark_alpha, colour::black);
    put(scr_loc_get_sprite("spr_dw_tv_tvtimeSign_off_gray"), 0, sign_x_pos, sign_y_pos, sign_gray_alpha);
    // The card has a fixed place and doesn't follow the signs when they move.
    put(scr_loc_get_sprite("spr_dw_tv_mysertySign_killed"), 0, killed_x, killed_y, killed_alpha);
}
