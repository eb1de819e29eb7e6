/*
 * Keeps the pins still until the player comes near, then lets them sway for good and rings once.
 * During a cutscene, arrow keys speed them up instead, and step() calms them again.
 */
#include "scenes/couch/wobbler.hpp"

#include "core/instances.hpp"
#include "core/numbers.hpp"
#include "core/sounds.hpp"
#include "cutscene/idle_hands.hpp"
#include "cutscene/master.hpp"
#include "overworld/scenery/depth.hpp"
#include "overworld/walking/player.hpp"
#include "pictures/couch.hpp"
#include "rooms/couch.hpp"
#include "sounds/couch.hpp"

namespace {
constexpr double sway_speed = 0.2, flicked_speed = 0.7, calming = 0.02;  // pictures per frame; calming: change per frame
}

obj_dw_wobbler::obj_dw_wobbler() {
    sprite = spr_couch_pins;
    frame_speed = 0;
    xscale = yscale = 2;
}

void obj_dw_wobbler::create() { scr_depth(this); }

void obj_dw_wobbler::step() {
    if (frame_speed > sway_speed) frame_speed = scr_approach(frame_speed, sway_speed, calming);
    const Ref<obj_mainchara> player = the<obj_mainchara>();
    if (!player || !scr_onscreen(this)) return;
    if (exists<obj_cutscene_master>()) return be_flicked();
    if (wobbled) return;
    // Counts from just after -10 to just before 50. With the pins at 300, that is 291 to 349 for
    // whole pixels.
    const double passes = is_vertical ? player->y - y : player->x - x;
    if (passes <= -10 || passes >= 50) return;
    wobbled = true;
    frame_speed = sway_speed;
    // A slide is loud enough by itself.
    if (is_vertical && player->sliding && world::room() != room_dw_couch_overworld_01) return;
    snd_play(snd_pins, 1, chance::between(0.8, 1.1));
}

void obj_dw_wobbler::be_flicked() {
    const Inputs hands = idle_hands();
    if (!any_arrow(hands)) return;
    // Falls back to the sway in (0.7 - 0.2) / 0.02 = 25 frames. wobbled stays as it was, so the
    // ring for passing can still follow.
    frame_speed = flicked_speed;
    snd_play(snd_pins, 0.7, hands.press_down ? 0.7 : hands.press_left ? 0.85 : hands.press_right ? 1 : 1.2);
}
