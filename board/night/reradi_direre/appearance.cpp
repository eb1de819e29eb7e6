/*
 * Draws the boss's entrance as a ring of eight pictures that turns while it shrinks, then as one
 * hovering picture, and plays a short laugh when laugh() is called.
 */
#include "board/night/reradi_direre/appearance.hpp"

#include "board/layers.hpp"
#include "core/numbers.hpp"
#include "core/sounds.hpp"
#include "core/timed.hpp"
#include "pictures/reradi_direre.hpp"
#include "sounds/reradi_direre.hpp"

obj_reradi_direre_enemy_intro::obj_reradi_direre_enemy_intro() {
    sprite = spr_reradi_direre_idle;
    frame_speed = 0.25;
    depth = layer::board_party;
    active = true;
}

void obj_reradi_direre_enemy_intro::create() { snd_play(snd_mantle_comes); }

void obj_reradi_direre_enemy_intro::draw() {
    constexpr int copies = 8;
    timer++;
    // From 200, the distance is 2 at the 33rd draw and -4 at the 34th, which is the first to show
    // one figure.
    len -= 6;
    if (len < 2) {
        draw::sprite(sprite, frame, scr_even(x), scr_even(y + 4 * std::sin(timer / 8.0)), look());
        return;
    }
    if (timer % 2 == 0) return;  // they flicker
    for (int i = 0; i < copies; i++) {
        const double way = 5 * timer + i * 360.0 / copies;
        draw::sprite(sprite, frame, scr_even(x + x_towards(len, way)), scr_even(y + y_towards(len, way)), look());
    }
}

void obj_reradi_direre_enemy_intro::laugh() {
    constexpr int laugh_frames = 50;
    sprite = spr_reradi_direre_laugh;
    frame = 0;
    snd_play(snd_mantle_laughs, 1, 1.3);
    // The change of speed ends one frame before the delayed script, so it can't overwrite the 0.25
    // set there.
    scr_lerpvar(this, &Instance::frame_speed, 0.6, 0.1, laugh_frames - 1);
    scr_script_delayed(this, laugh_frames, [this] {
        sprite = spr_reradi_direre_idle;
        frame_speed = 0.25;
    });
}
