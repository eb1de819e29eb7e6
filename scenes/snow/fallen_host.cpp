/*
 * Plays the host's fall as an endless sequence: the blow with its sounds, number and flying arms,
 * a stand of 50 frames, then a slow tilt that turns into a drop. The sequence only moves the body
 * and sets flags; draw() reads them to choose what flickers over it.
 */
#include "scenes/snow/fallen_host.hpp"

#include "battle/numbers.hpp"
#include "core/depth.hpp"
#include "core/instances.hpp"
#include "core/sounds.hpp"
#include "gfx/markers.hpp"
#include "overworld/scenery/shakes.hpp"
#include "pictures/host.hpp"
#include "pictures/snow.hpp"
#include "sounds/battle.hpp"
#include "sounds/impacts.hpp"
#include "sounds/stage.hpp"

constexpr int stands_for = 50, tips_for = 60, arms_last = 150;  // frames

void crash_of_a_blow() {
    snd_play(snd_impact);
    for (const double pitch : {1.0, 0.5}) snd_play_x(snd_damage, 1, pitch);
    snd_play_x(snd_explosion, 0.8, 0.8);
    snd_play(snd_critical);
    for (const auto& [volume, pitch] : {std::pair{0.8, 0.4}, {0.6, 0.3}}) snd_play_x(snd_sword, volume, pitch);
}

obj_daruddeath_event::obj_daruddeath_event() {
    sprite = spr_daruddeath_body;
    xscale = yscale = 2;
    frame_speed = 0;
}

void obj_daruddeath_event::create() {
    // Comes first, because the number and the arms take their depths from this one.
    scr_depth(this);
    fall = falls();
}

Sequence obj_daruddeath_event::falls() {
    crash_of_a_blow();
    const Ref<obj_dmgwriter> number = make<obj_dmgwriter>(x + 20, y - 40);
    number->damage = 5500 + chance::whole(0, 499);
    number->depth = depth - 20;
    scr_shakeobj_ext(this, 20, 40, 2, 2);
    throw_arms();
    sparks = true;
    co_await frames(stands_for);
    for (const auto& [pitch, time] : {std::pair{1.2, 60}, {1.11, 75}, {1.08, 80}}) snd_volume(snd_play_x(snd_power_down, 0.7, pitch), 0, time);
    testbars = true;
    vspeed = 0.5;
    // Never ends by itself; the body falls until the object is destroyed. In the 60 frames before
    // gravity sets in, it moves 60 pixels to the right and turns by 12 degrees.
    for (int i = 0;; i++) {
        if (i == tips_for) gravity = 1;
        x += 1;
        angle -= 0.2;
        co_await frames(1);
    }
}

void obj_daruddeath_event::throw_arms() {
    // The value is the arm's speed to the left, and also tells the arms apart: -5 flies behind the
    // body, -3 before it. They turn 75 degrees in opposite directions over their 150 frames.
    for (const double side : {-3.0, -5.0}) {
        const Ref<obj_marker> arm = scr_dark_marker(x, y, spr_darud_snap_arm);
        arm->depth = depth + (side < -4 ? 5 : -5);
        arm->gravity = side < -4 ? 0.5 : 0.75;
        arm->hspeed = side;
        arm->vspeed = side < -4 ? -5 : -6;
        arm->friction = 0.05;
        scr_lerpvar(arm, &Instance::angle, 0, (side < -4 ? -0.5 : 0.5) * arms_last, arms_last);
        scr_doom(arm, arms_last);
    }
}

void obj_daruddeath_event::draw() {
    draw_self();
    // A new random picture at each draw makes the overlay flicker; it shares the body's angle, so
    // it tilts along.
    const auto over = [this](Sprite picture, double alpha) { draw::sprite(picture, chance::whole(0, 3), x, y, {2, 2, angle, colour::white, alpha}); };
    over(testbars ? spr_daruddeath_testbars : spr_daruddeath_static, 1);
    if (sparks) over(spr_daruddeath_armsparks, 0.8);
}
