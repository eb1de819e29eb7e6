/*
 * An enemy that walks in from the side, follows Daroz and lunges at her with a kick once it is
 * near and level with her. act() picks the behaviour by `state`: it goes from comes to chases, and
 * then back and forth between chases and kicks. Being grabbed sets is_held, which stops act() and
 * lets end_step() pin the figure to Daroz. A hit puts it back to chases from whatever it was
 * doing, and be_thrown() relies on that to tell whether it is still in her hands.
 */
#include "core/numbers.hpp"
#include "core/sound_restart.hpp"
#include "core/sounds.hpp"
#include "core/view.hpp"
#include "gfx/animations.hpp"
#include "minigames/street/foes.hpp"
#include "minigames/street/giant.hpp"
#include "pictures/arena.hpp"
#include "sounds/arena.hpp"

namespace {
constexpr double pace = 6, pace_down = 3, lunge_speed = 16;                                // pixels per frame
constexpr double kicks_within = 80, on_a_line = 10, keeps_away = 60, sees_daroz_at = 400;  // pixels from her
constexpr int kicks_at = 11, kicked_at = 16, kick_is_over = 34;                            // frames
}  // namespace

obj_zidoduduru_vezuroror::obj_zidoduduru_vezuroror() {
    hp = 30;
    fly_off_speed = 4;
    is_heavy = true;
    gone_at = 20;
    sprite = spr_zidoduduru_vezuroror_idle;
}

void obj_zidoduduru_vezuroror::act() {
    // While it is held, the pictures belong to be_grabbed() and end_step(). The kick also sets its
    // own, so both cases leave before the idle picture is put back.
    if (state == is_held) return;
    if (state == kicks) return kick();
    sprite = spr_zidoduduru_vezuroror_idle;
    frame_speed = 1.0 / 6;
    if (state == comes) come();
    else chase();
}

// Walks until it is at least 100 pixels inside the view. With the camera at 0 and a width of 640,
// that is anywhere from 100 to 540.
void obj_zidoduduru_vezuroror::come() {
    constexpr double from_edge = 100;
    const double left = camerax() + from_edge, right = camerax() + camerawidth() - from_edge;
    if (x >= left && x <= right) return void(state = chases);
    xscale = x < left ? 2 : -2;
    x += x < left ? pace : -pace;
}

// Walks both ways at once, and stops sideways at 60 pixels, well within the 80 for a kick. If
// Daroz stands 300 to the right and 50 below, it is level after 14 steps (8 left) and near enough
// after 37 (78 left), so the next step starts the kick.
void obj_zidoduduru_vezuroror::chase() {
    const obj_zidoduduru& she = *the<obj_zidoduduru>();
    const double aside = she.x - x, down = she.y - y;
    if (std::abs(aside) < kicks_within && std::abs(down) <= on_a_line) {
        state = kicks;
        timer = 0;
        frame = frame_speed = 0;
        return;
    }
    if (std::abs(aside) > keeps_away) x += aside < 0 ? -pace : pace, xscale = aside < 0 ? -2 : 2;
    if (std::abs(aside) < sees_daroz_at && std::abs(down) > on_a_line) y += down < 0 ? -pace_down : pace_down;
}

// Lunges forward with a kick. It doesn't hurt Daroz, but breaks houses in the way.
void obj_zidoduduru_vezuroror::kick() {
    if (++timer == kicks_at) {
        sprite = spr_zidoduduru_vezuroror_kick;
        snd_restart(snd_arena_spin, 0.5, 1.3);
        // The kick goes where the figure already faces, without another look at Daroz. Friction of
        // 2 uses up the speed of 16 in eight frames, long before the kick is over at 34.
        hspeed = xscale > 0 ? lunge_speed : -lunge_speed;
        friction = 2;
    }
    if (timer == kicked_at) sprite = spr_zidoduduru_vezuroror_idle;
    // Friction has to go back to 0, or it would brake later movements too.
    if (timer >= kick_is_over) state = chases, friction = 0;
}

void obj_zidoduduru_vezuroror::show(Pose pose) {
    sprite = spr_zidoduduru_vezuroror_hurt;
    frame = pose == reeling ? 0 : 1;
    frame_speed = 0;
}

// Turns towards the source of the hit, and reels away from it. The last hit throws it away from where it looked before.
void obj_zidoduduru_vezuroror::react_to_hit(const obj_zidoduduru_player_hitbox& box) {
    state = chases;
    // Kept before the turn, because the last hit uses the old direction. Looking right and hit
    // from the left, it turns left and reels to the right; if that hit was the last, it is thrown
    // to the left.
    const double looked = xscale;
    // For the tail, the way Daroz faces decides instead of the place of the box. With equal x in
    // the other case, it doesn't turn.
    if (box.is_tail()) xscale = -the<obj_zidoduduru>()->xscale;
    else if (!same(box.x, x)) xscale = box.x < x ? -2 : 2;
    thrown_to = (hp == 0 ? looked : xscale) > 0 ? -1 : 1;
}

// --- Grabbed and thrown -----------------------------------------------------------------------------------------------------------------------

void obj_zidoduduru_vezuroror::be_grabbed() {
    state = is_held;
    // Ends a lunge that was under way, which would otherwise pull against the hold.
    speed = friction = 0;
    sprite = spr_zidoduduru_vezuroror_grabbed;
}

void obj_zidoduduru_vezuroror::end_step() {
    // The parent goes first, so that the place, height and depth set below have the last word.
    // This runs after the step, when Daroz has moved, and so the figure doesn't trail behind her.
    Parent::end_step();
    if (state != is_held) return;
    const obj_zidoduduru& she = *the<obj_zidoduduru>();
    x = she.x + 24 * she.facing();
    y = she.y - 2;
    height = she.height;
    xscale = -she.xscale;
    if (she.action == obj_zidoduduru::rises) sprite = spr_zidoduduru_vezuroror_grab_rise;
    if (she.action == obj_zidoduduru::drops) sprite = spr_zidoduduru_vezuroror_grab_fall;
    depth = she.depth + 2;
}

// Explodes all around, which hurts other enemies. A vezuroror that was hit out of Daroz's hands in the meantime isn't thrown.
void obj_zidoduduru_vezuroror::be_thrown() {
    if (state != is_held) return;
    constexpr double wide = 50, deep = 25;
    state = chases;  // Daroz no longer carries it
    height = 0;
    scr_bounce_land(this, 2);
    snd_play(snd_arena_breaks, 1, 0.8);
    const auto burst = [](double at_x, double at_y) { blast(at_x, at_y, on_street(at_y) - 10, true, true); };
    burst(x, y);
    // Six blasts on a flat ellipse around the one in the middle: at 0 degrees 50 pixels aside, at
    // 60 degrees 25 aside and about 22 up or down. Each takes its depth from its own y.
    for (int way = 0; way < 360; way += 60) burst(x + x_towards(wide, way), y + y_towards(deep, way));
    dies(0);
}
