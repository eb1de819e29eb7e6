// Draws the old console's display over its board: health, keys, and the sword's level.
#include "board/better_sword.hpp"
#include "board/night/night_room.hpp"
#include "board/piece.hpp"
#include "core/globals.hpp"
#include "core/numbers.hpp"
#include "flags/night.hpp"
#include "flags/show.hpp"
#include "fonts.hpp"
#include "pictures/board.hpp"
#include "show/tv_room.hpp"

namespace {

constexpr double text_y = 46, bar_y = 48, icons_y = 46, bar_height = 14;
constexpr int best_level = 4;

// The right edge is counted in, hence the - 1: a width of 66 from x = 328 ends at 393. Widths
// below 1 are left out, as a width of 0 would end to the left of its start. Alpha goes back to 1
// for what is drawn next.
void bar(double x, double width, double alpha) {
    if (width < 1) return;
    draw::state().alpha = alpha;
    draw::rectangle(x, bar_y, x + std::round(width) - 1, bar_y + bar_height - 1);
    draw::state().alpha = 1;
}

void draw_health(const obj_mainchara_board& rova) {
    constexpr double whole_bar = 32;  // health points
    // The scale grows with the sword: 32 health points are 110 pixels long at level 1 and 170 at
    // level 3. With a maxhealth of 12 at level 1, the pale bar is 41 pixels long. The clamp
    // matters because myhealth starts at 999.
    const double length = 110 + 30 * (rova.swordlv - 1), health = std::clamp(rova.myhealth, 0, rova.maxhealth);
    draw::text(132, text_y, "HP");
    bar(166, rova.maxhealth / whole_bar * length, 0.25);
    bar(166, std::min(1.0, health / whole_bar) * length, 1);
}

void draw_key() {
    const Number route = global::flag[flag_sword_route];
    // At `ice_key_used` itself neither condition holds, so no key is drawn between the two. The
    // shelter key's condition doubles as the picture's number: 0 for the ice key, 1 for the
    // shelter key.
    const bool has_ice_key = route >= night_is::over && route < night_is::ice_key_used;
    const bool has_shelter_key = route > night_is::ice_key_used && route < night_is::unlocked;
    if (has_ice_key || has_shelter_key) draw::sprite(spr_board_ui_icekey, has_shelter_key, 412, icons_y, {2, 2});
}

void draw_sword(const obj_mainchara_board& rova) {
    const bool is_best = rova.swordlv >= best_level;
    if (is_best) draw::text(278, text_y, "MAX");
    else draw::text(280, text_y, "L"), draw::text(294, text_y, "V"), draw::text(310, text_y, fmt::format("{}", rova.swordlv));
    const double full = 66;
    bar(328, full, 0.25);
    // Rounds in halves and doubles the result, so the bar grows in steps of 2 pixels: with 1 of 3
    // xp it is 2 * 11 = 22 long.
    bar(328, is_best ? full : 2 * std::clamp(std::round(full / 2 * rova.xp / rova.xptolevel), 0.0, full / 2), 1);
    // The icons go from right to left, at 492, 472, 452 and 432. The plate is as wide as the icons
    // together, 80 pixels at level 4.
    for (int i = 0; i < std::min(rova.swordlv, best_level); i++) draw::sprite(spr_board_ui_sword, 0, 492 - 20 * i, icons_y, {2, 2});
    const double swords = 20 * std::min(rova.swordlv, best_level);
    draw_rim_with_sword_plate(511 - swords, icons_y - 4, swords, 20);
}

}  // namespace

void obj_gameshow_swordroute::draw_status() {
    if (!drawui) return;
    const draw::Keep keep;
    draw::state().colour = colour::black;
    // Drawn before the check for Rova's piece, so the strip above the board is black even without
    // one.
    draw::rectangle(tv_glass::left, tv_glass::top, tv_glass::right - 1, board_tiley(0) - 1);
    if (!lilrova) return;
    draw::state().colour = colour::white;
    draw::state().font = fnt_8bit;
    draw_health(*lilrova);
    draw_key();
    if (lilrova->sword) draw_sword(*lilrova);
}
