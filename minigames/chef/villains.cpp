/*
 * Moves the opponents of the short games and decides what happens when a running shadow meets Rova
 * or a thrown stack. Such a shadow is driven by alarms and flags: alarm0 starts a run,
 * turn_at_corners stops it and sets alarm0 again, and being hit or stomped cancels that and leaves
 * alarm1 to remove it. The dropped fires and the links of the nose are obj_chefs_fire objects
 * whose motion is set from here. The shadows read gameover from obj_chefs_game in each step, so
 * that object must exist as long as they do.
 */
#include "minigames/chef/villains.hpp"

#include "core/layers.hpp"
#include "core/sounds.hpp"
#include "gfx/shadows.hpp"
#include "minigames/chef/cook.hpp"
#include "minigames/chef/fire.hpp"
#include "minigames/chef/food.hpp"
#include "minigames/chef/game.hpp"
#include "minigames/chef/guests.hpp"
#include "pictures/chef.hpp"
#include "pictures/host.hpp"
#include "pictures/vezuroror.hpp"
#include "sounds/chef.hpp"

static constexpr double pace = 0.25;  // animation speed of a running figure

// --- Fire from above ----------------------------------------------------------------------------------------------------------

void obj_chefs_fireguest::create() {
    sprite = spr_shadowman_run2;
    xscale = yscale = 2;
    frame_speed = pace;
    depth = chefs_depth(20, 10);
    alarm[0] = 30;
}

void obj_chefs_fireguest::alarm0() {
    alarm[0] = 23 + chance::whole(0, 3);
    xscale = the<obj_chefs_rova>()->x < x ? 2 : -2;
    sprite = spr_shadowman_leave;
    frame_speed = 0;
    alarm[1] = 7;
    // It starts 40 pixels towards Rova and 24 higher. It rises at first: gravity needs 1 / 0.125 =
    // 8 frames to use up the vspeed of -1.
    const Ref<obj_chefs_fire> drop = make<obj_chefs_fire>(x - 20 * xscale, y - 12 * yscale);
    drop->gravity_direction = 270;
    drop->gravity = 0.125;
    drop->vspeed = -1;
    drop->forcefall = true;
}
void obj_chefs_fireguest::alarm1() {
    sprite = spr_shadowman_run2;
    frame_speed = pace;
}

void obj_chefs_fireguest::step() {
    if (the<obj_chefs_game>()->gameover) {
        alarm[0] = alarm[1] = -1;
        speed = 0;
        return;
    }
    const double before = x;
    x = xstart + std::cos(0.1 * ++t) * amp;
    // During a throw it keeps the side that alarm0 chose, towards Rova; otherwise it faces the way
    // it runs.
    if (sprite != spr_shadowman_leave) xscale = x > before ? -2 : 2;
}

// --- Running in a rectangle -----------------------------------------------------------------------------------------------------

void obj_chefs_evilguest::create() {
    sprite = spr_shadowman_run3;
    frame_speed = pace;
    alarm[0] = chance::whole(2, 5);
}

void obj_chefs_evilguest::alarm0() {
    movetype = 0;
    speed = movespeed;
    direction = nextdir;
}

void obj_chefs_evilguest::step() {
    if (the<obj_chefs_game>()->gameover) {
        if (!hit) speed = 0;
        return;
    }
    if (hit) {
        angle += 50;
        if (y > world::room_height() + 20) destroy();
        return;
    }
    // Those lower on the screen are drawn in front: y = 440 gives -220, y = 320 gives -160.
    depth = -y / 2;
    if (stomped) return;
    if (movetype == 1) {
        t++;
        x = xstart + std::sin(t * xf) * xa;
        y = ystart + std::sin(t * yf) * ya;
    } else if (speed > 0) {
        turn_at_corners();
    }
}

// Directions are in degrees: 0 right, 90 up, 180 left, and the last case is 270, down. On the way
// left it stops at x <= 180, nextdir becomes 270, and alarm0 starts it downwards after turnpause
// frames. After 270 comes 360, which fmod makes 0.
void obj_chefs_evilguest::turn_at_corners() {
    constexpr double left = 180, right = 460;
    const int way = static_cast<int>(std::lround(direction)) % 360;
    const bool there = way == 180 ? x <= left : way == 90 ? y <= y_ceiling : way == 0 ? x >= right : y >= y_floor;
    if (!there) return;
    if (way == 90) y = y_ceiling;
    speed = 0;
    nextdir = std::fmod(way + dir_change, 360);
    alarm[0] = turnpause;
}

void obj_chefs_evilguest::end_step() {
    const double way = x - xprevious;
    if (std::abs(way) > tolerance) xscale = std::abs(xscale) * (way < 0 ? -1 : 1);
}

void obj_chefs_evilguest::collisions(Touch<obj_chefs_evilguest>& when) {
    when.touches<&obj_chefs_evilguest::touch_rova>();
    when.touches<&obj_chefs_evilguest::touch_stack>();
}

void obj_chefs_evilguest::touch_rova(obj_chefs_rova& rova) {
    if (hit || stomped || the<obj_chefs_game>()->gameover) return;
    if (rova.jumping != obj_chefs_rova::in_the_air) {
        if (rova.invincible == 0 && rova.stun == 0) rova.burn_stack();
        return;
    }
    // Only a Rova who is coming down can stomp; on the way up the contact does nothing.
    if (rova.vspeed <= 0) return;
    rova.vspeed = -rova.vspeed;
    const double floor = box().bottom;
    yscale = 0.3;
    // Flattening moves the lower edge of the box. This brings it back to its old height, so the
    // shadow is squashed onto the floor.
    y += floor - box().bottom;
    snd_play(snd_villain_flat);
    stomped = true;
    speed = frame_speed = 0;
    alarm[0] = -1;
    alarm[1] = 10;
}

void obj_chefs_evilguest::touch_stack(obj_chefs_stackbox& stack) {
    if (hit || stomped) return;
    snd_play(snd_villain_hit);
    hit = true;
    alarm[0] = -1;
    hspeed = 0, vspeed = 10;
    alarm[1] = 30;
    stack.destroy();
}

// --- The host and his fires -----------------------------------------------------------------------------------------------------

void obj_darud_chef_marker1::create() {
    sprite = spr_darud_pose;
    frame_speed = 0;
    depth = chefs_depth(10, 10);
    y += height() / 2;  // it is placed by its centre, like the cooks
}
void obj_darud_chef_marker1::draw() {
    draw_standing_shadow(x, width() / 2, y, 1);
    draw_self();
}

void obj_darud_chef_marker_fire::create() {
    sprite = spr_chefs_fire;
    frame_speed = 0.5;
    xscale = yscale = 2;
}
void obj_darud_chef_marker_fire::draw() {
    constexpr int burning_time = 120;
    draw_self();
    if (++timer == burning_time) destroy();
}

// --- The nose -------------------------------------------------------------------------------------------------------------------

void obj_chefs_firewhip::create() {
    constexpr Sprite links[length] = {spr_darud_grasp_chef_nose_1, spr_darud_grasp_chef_nose_1, spr_darud_grasp_chef_nose_2, spr_darud_grasp_chef_nose_2,
                                      spr_darud_grasp_chef_nose_3, spr_darud_grasp_chef_nose_3, spr_darud_grasp_chef_nose_4, spr_darud_grasp_chef_nose_5};
    for (std::size_t i = 0; i < length; i++) {
        flame[i] = make<obj_chefs_fire>(x, y - spacing * static_cast<double>(i));
        flame[i]->flamewhip = true;
        flame[i]->depth = layer::letters;
        flame[i]->sprite = links[i];
    }
}

void obj_chefs_firewhip::step() {
    t++;
    // The host's clock replaces this one, so the two can't drift apart. Once he is gone, t goes on
    // counting with the last f and a.
    if (const Ref<obj_chefs_customer> host = fixate.as<obj_chefs_customer>()) t = host->t, f = host->f, a = host->a;
    x = xstart + std::cos(t * f) * a;
    for (std::size_t i = 0; i < length; i++) {
        const Ref<obj_chefs_fire>& link = flame[i];
        if (!link) continue;
        // Link i repeats the swing that link 0 made i frames earlier, so the upper pieces trail
        // behind the lowest.
        link->x = link->xstart + std::cos((t - static_cast<double>(i) * delay) * f) * a;
        link->y = link->ystart;
        link->speed = link->gravity = 0;
    }
}
