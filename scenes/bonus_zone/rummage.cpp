/*
 * Shows a Zezeruv who searches a chest and runs away when startled. create() builds the chest, its
 * readable area and its block as separate instances, while the figure is drawn by the object
 * itself at the offset dx, dy. pause() freezes him and look_out() starts run_away(), which changes
 * that offset and the pose frame by frame for draw() to use. clean_up_zone() removes the figure
 * and leaves the chest and its block behind.
 */
#include "core/globals.hpp"
#include "core/instances.hpp"
#include "core/numbers.hpp"
#include "core/sounds.hpp"
#include "gfx/markers.hpp"
#include "gfx/masks.hpp"
#include "overworld/answers/emotes.hpp"
#include "overworld/answers/readables.hpp"
#include "overworld/answers/says.hpp"
#include "overworld/scenery/solids.hpp"
#include "pictures/props.hpp"
#include "pictures/tv_world.hpp"
#include "pictures/zezeruv.hpp"
#include "rooms/studio.hpp"
#include "scenes/bonus_zone/props.hpp"
#include "sounds/moves.hpp"
#include "sounds/things.hpp"

namespace {
constexpr int open = 1;
constexpr double chest_scale = 4;
constexpr int runs_for = 140, hops_for = 100;  // frames
constexpr double runs_by = 1220;
}  // namespace

void obj_dw_zezeruv_rummage::create() {
    is_inside = zezeruv_mode != beside_chest;
    pose = zezeruv_mode == beside_chest ? spr_npc_zezeruv : zezeruv_mode == inside ? spr_zezeruv_idle : spr_zezeruv_prepare;
    if (is_inside) dy = -34;
    else dx = -8, dy = -6;
    // A greater depth lies further back, so the chest is drawn behind the figure.
    chest = scr_dark_marker_depth(x, y, depth + 10, spr_treasurebox);
    chest->xscale = chest->yscale = chest_scale;
    chest->frame = open, chest->frame_speed = 0;
    readable = make<obj_readable_room1>(x + 10, y + 20);
    scr_sizeexact(readable, 60, 80);
    // Must match the name in the answer at the end, which plays the rummaging sound.
    readable->extflag = "zezeruv_rummage";
    block = make<obj_solidblocksized>(x, y + 30);
    scr_size(block, 2, is_inside ? 1 : 1.7);  // a Zezeruv beside the chest stands in front of it
}

void obj_dw_zezeruv_rummage::step() { act.step(); }

void obj_dw_zezeruv_rummage::pause() {
    pace = 0;
    scr_emote(chest, "!", 30);
}
void obj_dw_zezeruv_rummage::look_out() { act = run_away(); }

Sequence obj_dw_zezeruv_rummage::run_away() {
    using Me = obj_dw_zezeruv_rummage;
    // With nobody left to rummage, the chest must no longer answer with that sound.
    safe_delete(readable);
    scr_size(block, 2, 1);
    // All leaps and hops start from this height and return to it, for a figure inside as well as
    // one beside the chest.
    const double ground = dy;
    if (is_inside) {
        scr_lerpvar(this, &Me::dy, ground, ground + 60, 8);
        co_await frames(9);
        scr_lerpvar(this, &Me::dy, ground + 60, ground, 8);
        co_await frames(5);
        // Ends the masking before the leap, so that all of him is visible in front of the chest.
        is_inside = false;
        holds_coin = true;
        scr_lerpvar(this, &Me::dy, ground, ground - 80, 6, ease::cubic, ease::out);
        co_await frames(6);
        scr_lerpvar(this, &Me::dy, ground - 80, ground, 6, ease::cubic, ease::in);
    } else {
        // The other branch takes 9 + 5 + 6 = 20 frames up to this point.
        co_await frames(20);  // so that all run at the same time
    }
    co_await frames(6);
    holds_coin = true;
    pose = spr_zezeruv_sneak;
    co_await frames(14);
    pace = 0.4;
    scr_lerpvar(this, &Me::dx, dx, dx + runs_by, runs_for, ease::cubic, ease::out);
    // A hop takes 17 frames and the wait is at least 20, so one has landed before the next begins.
    // Hopping stops after about 100 frames, while the run slows down until 140.
    for (int left = hops_for; left > 0;) {
        const int wait = 20 + chance::whole(0, 6);
        hop(this, &Me::dy, ground, 0.2);
        co_await frames(wait);
        left -= wait;
    }
}

// Removes the Zezeruv. The open chest stays.
void obj_dw_zezeruv_rummage::clean_up_zone() {
    safe_delete(readable);
    scr_size(block, 2, 1);
    destroy();
}

void obj_dw_zezeruv_rummage::draw() {
    // Advances with drawing; a pace of 0 holds the current picture.
    picture += pace;
    const auto him = [this] { draw::sprite(pose, picture, x + dx, y + dy, {2, 2}); };
    if (is_inside) {  // hides the part of him that is inside the chest
        scr_draw_set_mask(true);
        draw::rectangle(x - 20, y - 80, x + 100, y + 44);
        scr_draw_in_mask_begin();
        him();
        scr_draw_in_mask_end();
        draw::sprite(spr_treasurebox_cover, 0, x, y, {chest_scale, chest_scale});
    } else {
        him();
    }
    if (holds_coin) draw::sprite(spr_dw_point_large, 0, x + dx + 24, y + dy - 28, {2, 2});
}

static const Says rummages{room_dw_teevie_bonus_zone, "zezeruv_rummage", [](Addressable&, int) -> Reply {
                               snd_play(snd_rummage, 1, chance::between(1, 1.8));
                               return nothing;
                           }};
