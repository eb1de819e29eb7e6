/*
 * Shows a prize as a marker and, when asked, has a second marker, the thief, lift it and carry it
 * off to the right. The table gives picture, scale and both positions by the prize's name.
 * start_stealing() begins the theft and is_stolen keeps it from beginning twice; step() then
 * drives it. clean_up_zone() goes by the state of that theft.
 */
#include "core/globals.hpp"
#include "core/instances.hpp"
#include "core/language.hpp"
#include "core/sounds.hpp"
#include "flags/far_halls.hpp"
#include "gfx/markers.hpp"
#include "overworld/scenery/movers.hpp"
#include "overworld/scenery/solids.hpp"
#include "pictures/far_halls.hpp"
#include "pictures/props.hpp"
#include "pictures/studio.hpp"
#include "pictures/zezeruv.hpp"
#include "scenes/bonus_zone/props.hpp"
#include "sounds/moves.hpp"

namespace {

struct Prize {
    std::string_view name;
    Sprite looks;
    double scale;
    draw::Point at, thief;  // relative to the prize's position
};
const Prize prizes[] = {{"yak", spr_prize_yak, 2, {-60, 20}, {-20, 70}},        {"sink", spr_prize_sink, 2, {-50, 50}, {-20, 80}},
                        {"curtain", spr_prize_curtain, 2, {-50, 0}, {-20, 70}}, {"car", spr_dw_tv_prize_car, 1, {-70, 30}, {-20, 70}},
                        {"gum", spr_prize_gum, 2, {0, 10}, {-10, 70}},          {"", spr_treasurebox, 4, {0, 0}, {0, 10}}};
constexpr int lifts_for = 29, counts_after = 30;  // frames
constexpr double full_speed = 12;

const Prize& prize_called(const std::string& name) {
    for (const Prize& it : prizes)
        if (it.name == name) return it;
    // The chest must stay at index 5, as it also stands in for names that aren't in the table.
    return prizes[5];
}

}  // namespace

void obj_dw_zezeruv_steal::create() {
    const Prize& it = prize_called(prize);
    marker = scr_dark_marker_depth(x + it.at.x, y + it.at.y, depth, scr_loc_get_sprite(draw::sprite_name(it.looks)));  // the car has a price tag
    marker->xscale = marker->yscale = it.scale;
    marker->frame_speed = 0;
    // Only a chest is shown open and blocks the way; other prizes have no block.
    if (!prize.empty()) return;
    marker->frame = 1;
    block = make<obj_solidblocksized>(x, y);
    scr_size(block, 2, 2);
}

void obj_dw_zezeruv_steal::start_stealing() {
    if (is_stolen) return;
    is_stolen = true;
    act = steal();
}

Sequence obj_dw_zezeruv_steal::steal() {
    const Prize& it = prize_called(prize);
    thief = scr_dark_marker_depth(x + it.thief.x, y + it.thief.y - 30, marker->depth + 1, spr_zezeruv_sneak);
    thief->frame_speed = 0;
    scr_lerpvar(marker, &Instance::y, marker->y, marker->y - 30, 15, ease::cubic, ease::in);
    safe_delete(block);
    co_await frames(lifts_for);
    // The prize is tied to the thief before he gets any speed, so that it leaves with him.
    scr_stickto(marker, thief, -10);
    thief->frame_speed = 0.4;
    snd_play(snd_slide_start, 0.6, 1.3);
    scr_lerpvar(thief, &Instance::hspeed, 0, full_speed, 20);
    scr_doom(thief, 300);
    scr_doom(marker, 300);
    co_await frames(counts_after);
    // Counts chests alone. This comes 59 frames after the start, just before all_steal() begins
    // the next theft at 60.
    if (prize.empty()) global::flag[flag_bonus_chests_gone] += 1;
}

void obj_dw_zezeruv_steal::clean_up_zone() {
    if (!act.over()) return;  // the thief is still at work
    if (is_stolen) safe_delete(block);
    // So an unstolen gum disappears, while an unstolen chest keeps its marker and its block.
    if (!thief && (is_stolen || !prize.empty())) safe_delete(marker);  // a running thief keeps the prize, an open chest stays
    destroy();
}
