/*
 * Sells one item over the counter: addressed() tests and books the purchase within one frame, and
 * step() then lets the sold picture rise by a pixel per frame until it destroys itself.
 */
#include "board/props/tv_dinner.hpp"

#include "board/points.hpp"
#include "core/globals.hpp"
#include "core/sounds.hpp"
#include "flags/show.hpp"
#include "party/items.hpp"
#include "pictures/pyramids.hpp"
#include "sounds/answers.hpp"
#include "sounds/board_screens.hpp"

obj_board_duveviro::obj_board_duveviro() {
    sprite = spr_board_duveviro;
    mystring = stringsetloc("TV DINNER", "b1store_dinner") + "#" + fmt::format("{}", cost);
}

bool obj_board_duveviro::fits() { return scr_inventoryspace() + scr_pocketspace() > 0; }

void obj_board_duveviro::addressed() {
    // A sold dinner still stands here for 30 frames, so con has to rule out a second purchase.
    if (tempblock || con != offered || global::interact != 0 || !can_pay(cost)) return;
    if (!fits()) return void(snd_play(snd_refuse));
    scr_board_score(this, -cost);
    global::flag[flag_points_earned] += cost;  // spent POINTs still count as earned
    scr_itemget(item::duveviro);
    snd_play(snd_board_start);
    con = sold;
}

void obj_board_duveviro::step() {
    constexpr int rise_frames = 30;
    if (con == offered) return scr_depth_board(this);
    y -= 1;
    if (++timer == rise_frames) destroy();
}
