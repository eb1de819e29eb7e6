/*
 * Counts a displayed sum up to the real one. add_points changes the real sum at once and sets the
 * displayed one n lower; after show_point_increase, step closes the gap bit by bit. When the sums
 * agree, increase_points becomes false again, which a caller can wait for.
 */
#include "show/points_box.hpp"

#include "core/controls.hpp"
#include "core/easing.hpp"
#include "core/globals.hpp"
#include "core/language.hpp"
#include "core/layers.hpp"
#include "core/numbers.hpp"
#include "core/view.hpp"
#include "flags/show.hpp"
#include "overworld/walking/player.hpp"
#include "text/box_frame.hpp"

struct obj_writer;

namespace {
constexpr double box_width = 220, box_height = 80, aside = 190;
constexpr double closes_in = 0.2;  // share of the gap per frame
}  // namespace

void obj_dw_points_fake_ui::create() {
    depth = layer::cards - 200;
    const double middle = camerax() + camerawidth() / 2;
    xx = middle - box_width / 2;
    yy = cameray() + 180;
    const Ref<obj_mainchara> player = the<obj_mainchara>();
    // With a width of 220 and a shift of 190, the box keeps 80 pixels away from the middle.
    if (player && player->visible) xx += player->x <= middle ? aside : -aside;  // on the half of the screen without the player
}

void obj_dw_points_fake_ui::add_points(int n) {
    global::flag[flag_points] += n;
    global::flag[flag_points_earned] += n;
    // If the sum was 50 and n is 10, the flag is now 60 and 50 is shown.
    amount_display = global::flag[flag_points] - n;
}

void obj_dw_points_fake_ui::show_point_increase() { increase_points = true; }

void obj_dw_points_fake_ui::step() {
    if (!increase_points) return;
    const double total = global::flag[flag_points];
    // Holding button 3 during a text skips the counting.
    if (exists<obj_writer>() && button3_h()) amount_display = total;
    // Rounding up gains at least 1 per frame, so the count arrives: from 50 to 60 it goes 52, 54,
    // 56, 57, 58, 59, 60.
    if (amount_display < total) amount_display = std::ceil(lerp(amount_display, total, closes_in));
    else increase_points = false;
}

void obj_dw_points_fake_ui::draw() {
    scr_darkbox_black(xx, yy, xx + box_width, yy + box_height, jewel);
    const draw::Keep keep;
    scr_loc_set_draw_font("mainbig");
    draw::state().align = draw::Align::centre;
    draw::text(xx + 60, yy + 24, fmt::format("{}", amount_display));
    draw::state().align = draw::Align::left;
    draw::text(xx + langopt(90, 80), yy + 24, stringsetloc(" POINTs", "points_box_points"));
}
