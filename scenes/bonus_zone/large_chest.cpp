// The largest chest of all. A Zezeruv is in it, who runs away.
#include "core/globals.hpp"
#include "core/held.hpp"
#include "core/instances.hpp"
#include "core/numbers.hpp"
#include "core/sounds.hpp"
#include "core/view.hpp"
#include "flags/far_halls.hpp"
#include "gfx/masks.hpp"
#include "gfx/shake.hpp"
#include "overworld/answers/interactable.hpp"
#include "overworld/walking/player.hpp"
#include "pictures/props.hpp"
#include "pictures/zezeruv.hpp"
#include "scenes/bonus_zone/props.hpp"
#include "sounds/impacts.hpp"
#include "sounds/moves.hpp"

namespace {
constexpr double chest_scale = 10;
}

obj_dw_zezeruv_large_treasure::obj_dw_zezeruv_large_treasure() {
    sprite = mask = spr_treasurebox;
    xscale = yscale = chest_scale;
    frame_speed = 0;
    pose = spr_zezeruv_prepare;
}
void obj_dw_zezeruv_large_treasure::create() {
    // Once robbed, the chest is shown open and empty on later visits.
    if (global::flag[flag_large_chest] > 0) frame = 1, is_gone = true;
}
void obj_dw_zezeruv_large_treasure::addressed() {
    myinteract = interaction::off;
    // The flag is set at the very end of open(), so the test of act is what keeps a second press
    // from starting it again meanwhile.
    if (global::flag[flag_large_chest] == 0 && act.over()) act = open();
}

Sequence obj_dw_zezeruv_large_treasure::open() {
    using Me = obj_dw_zezeruv_large_treasure;
    hold_player(*this);
    frame = 1;
    snd_play(snd_impact);
    scr_shakescreen();
    co_await frames(24);
    snd_play(snd_jump);
    scr_lerpvar(this, &Me::dy, dy, 0, 6, ease::cubic, ease::out);
    co_await frames(6);
    // At the top of the leap the mask is dropped, so that he falls in front of the chest and not
    // back into it.
    is_inside = false;
    scr_lerpvar(this, &Me::dy, 0, 130, 6, ease::cubic, ease::in);
    co_await frames(6);
    pose = spr_zezeruv_sneak;
    co_await frames(6);
    // dx counts from the chest, hence the - x. With the view's right edge at 2000 and the chest at
    // 1800, dx ends at 300, which is 100 pixels out of view.
    scr_lerpvar(this, &Me::dx, dx, camerax() + camerawidth() + 100 - x, 30, ease::cubic, ease::in);
    for (int i = 0; i < 30; i++) {
        picture += 0.4;
        // The hop takes 17 frames and so ends before the run does.
        if (i == 5) hop(this, &Me::dy, dy, 1);
        co_await frames(1);
    }
    is_gone = true;
    global::flag[flag_large_chest] = 1;
    free_player_after_press(*this);
}

void obj_dw_zezeruv_large_treasure::draw() {
    draw_self();
    if (same(frame, 0) || is_gone) return;
    if (!is_inside) return draw::sprite(pose, picture, x + dx, y + dy, {2, 2});
    // The mask ends at y + 110, the front edge of the opening. He starts at dy = 120, below it,
    // and comes into view as he rises.
    scr_draw_set_mask(true);
    draw::rectangle(x, y - 100, x + 200, y + 110);
    scr_draw_in_mask_begin();
    draw::sprite(pose, picture, x + dx, y + dy, {2, 2});
    scr_draw_in_mask_end();
    draw::sprite(spr_treasurebox_cover, 0, x, y, {chest_scale, chest_scale});
}
