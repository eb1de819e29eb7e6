/*
 * A volley of lasers flies in from the left edge, started by LaserShow::step(), and each one
 * explodes when its own timer ends. LaserShow::draw() paints beams and explosions itself, with the
 * explosions in front. The show sets flag_kitchen_lasers while it runs, and can't begin where that
 * flag is already set.
 */
#include "minigames/chef/lasers.hpp"

#include "core/globals.hpp"
#include "core/sound_restart.hpp"
#include "core/sounds.hpp"
#include "flags/minigames.hpp"
#include "gfx/animations.hpp"
#include "gfx/shake.hpp"
#include "minigames/chef/game.hpp"
#include "pictures/chef.hpp"
#include "pictures/effects.hpp"
#include "sounds/chef.hpp"
#include "sounds/impacts.hpp"

static void fire() { snd_restart(snd_kitchen_laser, 0.7, 0.8); }
static void explode(double x, double y) {
    // Alpha 0 hides the animation's own drawing, as LaserShow::draw() paints the picture instead.
    scr_animation(x, y, spr_realisticexplosion)->alpha = 0;
    snd_play(snd_explosion, 0.4, 1);
    scr_shakescreen();
}

void obj_chef_laser_easteregg1::create() {
    sprite = spr_chefs_laser;
    hspeed = 32;
    yscale = 0.5;
    fire();
}

void obj_chef_laser_easteregg1::step() {
    if (++timer != timermax) return;
    explode(x, y);
    destroy();
}

void obj_chef_laser_easteregg2::create() {
    sprite = spr_chefs_laser;
    hspeed = 6;
    xscale = yscale = 2;
    fire();
}

void obj_chef_laser_easteregg2::step() {
    timer++;
    // Measured from ystart, so the shaking stays within 2 pixels and doesn't drift.
    y = ystart - 2 + chance::between(0, 4);
    if (timer > 60 && timer % 2 == 0) explode(130 + chance::between(0, 330), 54 + chance::between(0, 100));
    // The beam swells from here on: at 75 the scale is 2 + 6 * 5 / 10 = 5.
    if (timer > 70) xscale = yscale = 2 + 6 * (timer - 70) / 10.0;
    if (timer >= timermax) destroy();
}

// Speed and alpha change in here, so the pace of the effect depends on one call a step.
void obj_chef_laser_easteregg2::draw_behind_wall() {
    if (timer > 40) hspeed -= 0.11;
    if (timer >= 70 && timer < 80) image_alpha2 += 0.1;
    if (timer > 90) image_alpha2 = std::max(0.0, image_alpha2 - 0.02), alpha = std::max(0.0, alpha - 0.2);
    draw_self();
    const draw::Keep keep;
    draw::state().solid = true;
    draw::sprite(sprite, frame, x, y, {xscale, yscale, 0, colour::white, image_alpha2});
}

void LaserShow::step(bool wanted) {
    constexpr int over_at = 91;
    if (!begun && wanted && global::flag[flag_kitchen_lasers] == 0) begun = true;
    if (!begun || timer >= over_at) return;
    global::flag[flag_kitchen_lasers] = 1;
    // Timer values 1 to 90 without the multiples of 5 give 72 lasers.
    if (++timer < over_at && timer % 5 != 0) make<obj_chef_laser_easteregg1>(0, 54 + chance::between(0, 100));
}

void LaserShow::draw() {
    for (const obj_chef_laser_easteregg1& it : each<obj_chef_laser_easteregg1>()) it.draw_self();
    for (obj_chef_laser_easteregg2& it : each<obj_chef_laser_easteregg2>()) it.draw_behind_wall();
    for (const obj_animation& it : each<obj_animation>())
        if (it.sprite == spr_realisticexplosion) draw::sprite(it.sprite, it.frame, it.x, it.y);
}
