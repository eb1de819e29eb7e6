/*
 * Implements the values, motion, hits and removal of bullets. Values pass from a creator to a
 * bullet through inherit(), and from a bullet to its fragments through copy_to(). The basic step
 * removes strays, then advances the flight, then turns the picture; derived bullets add to this,
 * or replace it and then do their own check for leaving the view. `active` links a bullet's
 * appearance to its effect: while it is false, the bullet neither hurts nor can be grazed.
 */
#include "battle/bullets/bullets.hpp"

#include "battle/bullets/soul.hpp"
#include "core/globals.hpp"
#include "core/numbers.hpp"
#include "core/view.hpp"
#include "gfx/afterimages.hpp"
#include "pictures/suits.hpp"

namespace {

// Relative to a view of 640 by 480: 120 pixels beyond its right edge and 100 below it. beyond_left
// also serves for the top.
constexpr double beyond_left = 80, beyond_right = 760, beyond_bottom = 580;  // pixels from the view's upper left corner

bool outside(const Instance& it) {
    const double x = it.x - camerax(), y = it.y - cameray();
    return x < -beyond_left || x > beyond_right || y < -beyond_left || y > beyond_bottom;
}

// Copies a value unless it is -1, the mark for unset. The tolerance lets the same test serve
// doubles and ints.
template <class T>
void take(T& to, const T& from) {
    if (from > -1 + tolerance || from < -1 - tolerance) to = from;
}

}  // namespace

void BulletValues::inherit(BulletValues& bullet) const {
    take(bullet.damage, damage);
    take(bullet.target, target);
    take(bullet.grazepoints, grazepoints);
    take(bullet.timepoints, timepoints);
    // Even a sender that was grazed (1) gives the receiver 0, so the new bullet can be grazed
    // afresh.
    if (grazed != -1) bullet.grazed = 0;
    if (!same(grazetimer, unset)) bullet.grazetimer = 0;
    take(bullet.creator, creator);
    // Has no unset value, so the receiver's own element is replaced even by 0.
    bullet.element = element;
}
void BulletValues::copy_to(BulletValues& child) const {
    // Must come first: inherit() resets grazed and grazetimer, which the next lines then set to
    // the parent's values.
    inherit(child);
    take(child.grazed, grazed);
    take(child.grazetimer, grazetimer);
}

obj_collidebullet::obj_collidebullet() {
    damage = 10;
    target = 0;
    grazepoints = timepoints = 1;
    // Replaces the -1 of BulletValues, with which the graze box would skip the bullet.
    grazed = 0;
    grazetimer = 0;
}
void obj_collidebullet::create() {
    // A derived create() must call this one to keep the rule that bullets need a soul.
    if (!exists<obj_heart>()) destroy();
}
void obj_collidebullet::step() {
    if (wall_destroy && outside(*this)) return destroy();
    path.step(*this);
    // After the flight's step, so that the picture shows the direction of this frame.
    if (updateimageangle) angle = direction;
}
void obj_collidebullet::hits() {
    if (!active) return;
    const Hit hit{damage, target, element};
    if (target == aim::everybody) scr_damage_all(hit);
    else scr_damage(hit);
    if (destroyonhit) destroy();
}

void obj_regularbullet::step() {
    Parent::step();
    angle += spinspeed;
    // Each frame keeps 80% of alpha: 1, 0.8, 0.64.
    if (bottomfade > 0 && y > cameray() + bottomfade) alpha *= 0.8;
}

void obj_fadingbullet::draw() {
    if (timer >= lifetime) {
        // Harmless from the first frame of fading on, while it is still visible for about ten
        // frames.
        active = false;
        alpha -= 0.1;
        if (alpha <= 0) return destroy();
    }
    draw_self();
    timer++;
}

// The turn comes before the parent's step. With updateimageangle set, that step overwrites the
// angle, so imageonly needs it off.
void obj_spinningbullet::step() {
    (imageonly ? angle : direction) += spin;
    Parent::step();
}

obj_chasebullet::obj_chasebullet() {
    active = false;
    alpha = 0;
}
// Both phases run here because step() is empty; flights and wall_destroy have no effect on this
// type. While it takes shape, an outline shrinks from triple size and fades as the picture
// appears. Alpha grows by 0.08, so the launch comes in the 13th frame.
void obj_chasebullet::draw() {
    if (std::exchange(waits_a_frame, false)) return;
    const Ref<obj_heart> soul = the<obj_heart>();
    if (!active) {
        if (soul) aim = direction_to(x, y, soul->x + 8, soul->y + 8);
        draw::sprite(spr_diamondbullet_form, 0, x, y, {3 - 2 * alpha, 3 - 2 * alpha, aim, colour, 1 - alpha});
        alpha = std::min(1.0, alpha + 0.08);
        // Without a soul it stays harmless and waits. Negative friction makes it accelerate after
        // the launch.
        if (alpha >= 1 && soul) {
            move_towards(soul->x + 8, soul->y + 8, 4);
            friction = -0.1;
            aim = direction;
            active = true;
        }
    }
    draw::sprite(sprite, 0, x, y, {2 - alpha, 2 - alpha, aim, colour, alpha});
    const double left = x - camerax(), top = y - cameray();
    if (left < -40 || left > 680 || top < -40 || top > 520) destroy();
}
void obj_chasebullet::destroyed() {
    // A bullet that is destroyed before its launch leaves no trail.
    if (!active) return;
    const Ref<obj_afterimage> trail = scr_afterimage(this);
    trail->angle = aim;
    trail->depth = depth;
}

obj_timed_bullet::obj_timed_bullet() {
    xscale = yscale = 0;
    alpha = 0;
    active = false;
    damage = 1;
    grazepoints = timepoints = 5;
}
void obj_timed_bullet::create() {
    Parent::create();
    y = std::max(y, 50.0);
    const Ref<obj_afterimage_grow> rim = scr_afterimage_grow(this);
    rim->alpha = 1.4;
    rim->xscale = rim->yscale = 0;
    rim->xrate = rim->yrate = 0.25;
    alarm[0] = 20;
}
void obj_timed_bullet::step() {
    // Scale and alpha go 0.2, 0.4 and so on. It becomes active at 1 in the fifth step, and the
    // sixth still passes the test, so it ends at 1.2.
    if (at_most(xscale, 1)) {
        xscale = yscale = alpha = xscale + 0.2;
        active = at_least(xscale, 1);
    }
    // Takes the place of the parent's check, since Parent::step() isn't called.
    scr_destroyoutside(*this);
}

void obj_bulletdeleter::draw() {
    if (scr_debug()) draw_self();
}

// The colour is saved but not changed, so a caller can tint the stopped bullet and go_on()
// restores it.
Stopped stop(Ref<obj_collidebullet> bullet) {
    obj_collidebullet& it = *bullet;
    const Stopped before{it.gravity, it.speed, it.direction, it.gravity_direction, it.friction, it.colour, it.destroyonhit};
    it.gravity = it.speed = it.friction = it.direction = 0;
    it.gravity_direction = 270;
    it.destroyonhit = false;
    return before;
}
void Stopped::go_on(Ref<obj_collidebullet> bullet) const {
    obj_collidebullet& it = *bullet;
    it.gravity = gravity;
    it.gravity_direction = gravity_direction;
    it.friction = friction;
    it.direction = direction;
    it.speed = speed;
    it.colour = colour;
    it.destroyonhit = destroyonhit;
}

void scr_destroyoutside(Instance& it) {
    // The absolute value keeps the margins positive for mirrored pictures, whose scale is
    // negative. A bullet 20 wide goes at x below -20 or above 660.
    const double w = std::abs(it.width()), h = std::abs(it.height()), x = it.x - camerax(), y = it.y - cameray();
    if (!scr_isphase(Phase::bullets) || x < -w || x > 640 + w || y < -h || y > 480 + h) it.destroy();
}
