#include "scenes/couch/wobbler.hpp"

#include "core/instances.hpp"
#include "core/sounds.hpp"
#include "overworld/scenery/depth.hpp"
#include "overworld/walking/player.hpp"
#include "pictures/couch.hpp"
#include "rooms/couch.hpp"
#include "sounds/couch.hpp"

obj_dw_wobbler::obj_dw_wobbler() {
    sprite = spr_couch_pins;
    frame_speed = 0;
    xscale = yscale = 2;
}

void obj_dw_wobbler::create() { scr_depth(this); }

void obj_dw_wobbler::step() {
    const Ref<obj_mainchara> player = the<obj_mainchara>();
    if (wobbled || !player || !scr_onscreen(this)) return;
    const double passes = is_vertical ? player->y - y : player->x - x;
    if (passes <= -10 || passes >= 50) return;
    wobbled = true;
    frame_speed = 0.2;
    // A slide is loud enough by itself.
    if (is_vertical && player->sliding && world::room() != room_dw_couch_overworld_01) return;
    snd_play(snd_pins, 1, chance::between(0.8, 1.1));
}
