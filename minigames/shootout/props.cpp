/*
 * Moves and draws the small objects of the shootout, which remove themselves when they are done.
 * Hearts and the bullet's line take the ground's height from the_shootout(), so they need it while
 * they live. The bullet's line also follows the window that is its parent and ends with that
 * window's shot.
 */
#include "minigames/shootout/props.hpp"

#include "core/easing.hpp"
#include "core/globals.hpp"
#include "core/numbers.hpp"
#include "gfx/afterimages.hpp"
#include "minigames/shootout/shootout.hpp"
#include "minigames/shootout/shots.hpp"
#include "minigames/shootout/window.hpp"
#include "pictures/shootout.hpp"

// --- Fire, hearts, bones ----------------------------------------------------------------------------------------------------------------------

obj_shootout_fire::obj_shootout_fire() {
    sprite = spr_shootout_fire;
    frame_speed = 0.2;
    xscale = yscale = 4;
    hspeed = -2;
}
void obj_shootout_fire::step() {
    constexpr double out_of_view = -100;
    hspeed -= 0.1;
    if (x < out_of_view) destroy();
}

obj_shootout_heart::obj_shootout_heart() {
    sprite = spr_shootout_heart;
    frame_speed = 0;
    xscale = yscale = 2;
}
void obj_shootout_heart::step() {
    // destroy_next delays the burst by one step after the horse is touched, so the heart is still
    // seen where it hit. The ground bursts it at once.
    if (destroy_next || y >= the_shootout()->rova_y_ground - 10) return burst();
    destroy_next = static_cast<bool>(touching<obj_shootout_horse>(*this));
}
void obj_shootout_heart::burst() {
    for (int i = 0; i < 4; i++) {
        const Ref<obj_afterimage> piece = make<obj_afterimage>(x, y);
        piece->sprite = spr_shootout_heart;
        piece->frame_speed = 0;
        piece->depth = the_shootout()->depth - 5;
        // Spreads the four pieces into an upward fan: 40 to 50 degrees, 62 to 72, 84 to 94 and 106
        // to 116.
        piece->direction = 40 + 22 * i + chance::whole(0, 10);
        piece->speed = 5 + chance::whole(0, 5);
        piece->fadeSpeed = 0.1;
    }
    destroy();
}

obj_shootout_dog_item::obj_shootout_dog_item() {
    sprite = spr_shootout_dog_item;
    frame_speed = 0;
    xscale = yscale = 2;
}
void obj_shootout_dog_item::step() {
    angle += rotspd;
    alpha -= fadespd;
    if (alpha < 0) destroy();
}

// --- Lines --------------------------------------------------------------------------------------------------------------------------------------

void obj_shootout_line::step() {
    constexpr int gone_after = 6;
    if (++timer > gone_after) destroy();
}

void obj_shootout_line::draw() {
    constexpr double hearts_apart = 24;
    const double age = static_cast<double>(timer) / duration;
    {
        // The block ends before the hearts, so the red does not carry over to them.
        const draw::Keep keep;
        draw::state().colour = colour::red;
        // The start moves towards the target and is half way there at age 1, while the width
        // shrinks from 6 to 2.
        draw::line(lerp(x, tx, age / 2), lerp(y, ty, age / 2), tx, ty, lerp(6, 2, age));
    }
    // Rounded down: 100 pixels give 4 gaps and so 5 hearts. Under 24 pixels there is one heart,
    // and `way` avoids the division by 0.
    const int hearts = static_cast<int>(std::hypot(tx - x, ty - y) / hearts_apart);
    for (int i = 0; i <= hearts; i++) {
        const double way = hearts > 0 ? static_cast<double>(i) / hearts : 0;
        // The trail fades from its start: at age 0 the first heart has alpha 0.2, the middle one
        // 0.7 and the last 1.
        draw::sprite(spr_shootout_heart_outline, 0, lerp(x, tx, way), lerp(y, ty, way), {2, 2, 0, colour::white, 1 - std::max(0.0, age + 0.8 - way)});
    }
}

void obj_shootout_bullet_line::step() {
    x = parent->x;
    if (parent->char_state != obj_shootout_window::shoots) destroy();
}

void obj_shootout_bullet_line::draw() {
    constexpr double dash = 20, dash_every = 40, frames_a_blink = 3;
    const double ground = the_shootout()->rova_y_ground - 16;
    // The dashes move down by 40 pixels per bullet_delay, exactly their spacing, so the pattern
    // repeats without a jump.
    for (double top = y + std::fmod(parent->char_timer, bullet_delay) / bullet_delay * dash_every; top < ground; top += dash_every)
        draw::rectangle(x - 2, top, x + 1, std::min(ground, top + dash));
    draw::sprite(spr_shootout_crosshair, 0, x, ground, {2, 2});
    draw::sprite(spr_shootout_shock, std::floor(global::time / frames_a_blink), x, ground, {shock_scale, shock_scale});
}

// Does its work on creation and is gone: the shot is passed on with the bullet's position and
// depth, and nothing flies.
void obj_shootout_bullet::create() {
    fire_at_party(x, y, depth);
    destroy();
}
