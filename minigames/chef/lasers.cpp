#include "minigames/chef/lasers.hpp"

#include "core/globals.hpp"
#include "core/sounds.hpp"
#include "flags/minigames.hpp"
#include "gfx/animations.hpp"
#include "gfx/shake.hpp"
#include "minigames/chef/game.hpp"
#include "pictures/chef.hpp"
#include "pictures/effects.hpp"
#include "sounds/chef.hpp"
#include "sounds/walking.hpp"

void obj_chef_laser_easteregg1::create() {
    sprite = spr_chefs_laser;
    hspeed = 32;
    yscale = 0.5;
    snd_stop(snd_kitchen_laser);
    snd_play(snd_kitchen_laser, 0.7, 0.8);
}

void obj_chef_laser_easteregg1::step() {
    if (++timer != timermax) return;
    scr_animation(x, y, spr_realisticexplosion)->alpha = 0;
    snd_play(snd_explosion, 0.4, 1);
    scr_shakescreen();
    destroy();
}

void LaserShow::step(bool wanted) {
    constexpr int lasts = 91;
    if (!begun && wanted && global::flag[flag_kitchen_lasers] == 0) begun = true;
    if (!begun || timer >= lasts) return;
    global::flag[flag_kitchen_lasers] = 1;
    if (++timer < lasts && timer % 5 != 0) make<obj_chef_laser_easteregg1>(0, 54 + chance::between(0, 100));
}

void LaserShow::draw() {
    for (const obj_chef_laser_easteregg1& it : each<obj_chef_laser_easteregg1>()) it.draw_self();
    for (const obj_animation& it : each<obj_animation>())
        if (it.sprite == spr_realisticexplosion) draw::sprite(it.sprite, it.frame, it.x, it.y);
}
