// Bullets: whatever flies, stands or falls in the box while the soul is there. Its picture's shape is what hurts.
//
// Most are a picture and a flight: `launch(spr_stone, x, y, {.way = 270, .speed = 3})` in a pattern (flight.hpp). Who does more
// is a struct of his own:
//
//     struct obj_stone : Object<obj_stone, obj_regularbullet> {
//         obj_stone() { sprite = spr_stone; }
//         void hits() override { ... }
//     };
//
// Who makes it gives it what it costs: `launch<obj_stone>(x, y, 270, 3)` in a pattern, or `inherit(stone)` and
// `childbullet<obj_pebble>(x, y)` in a bullet. A bullet made without a soul is gone at once: test the Ref.
#pragma once

#include "battle/bullets/flight.hpp"
#include "battle/hits.hpp"
#include "core/autoplay.hpp"

// Handed on from the enemy to its pattern, to bullets, and to what these break into. -1: whoever gets them keeps its own.
struct BulletValues {
    static constexpr double unset = -1;
    double damage = unset;
    int target = -1;  // as in a Hit
    int element = 0;
    double grazepoints = unset;  // TP for the first touch of the soul's surroundings; then a thirtieth of it each frame
    double timepoints = unset;   // frames that the turn is shorter for it
    int grazed = -1;
    double grazetimer = unset;
    int creator = -1;  // the enemy's slot

    void inherit(BulletValues& bullet) const;  // it can still be grazed for all
    void copy_to(BulletValues& child) const;   // who was grazed has grazed children
};

// Everything in a pattern, also what only looks on. All of it goes when the turn ends.
struct obj_bulletparent : Object<obj_bulletparent>, BulletValues {
    obj_bulletparent() { depth = 30; }

    template <class T>
    Ref<T> childbullet(double x, double y) const {
        return childbullet_of<T>(x, y, *this);
    }
    template <class T>
    static Ref<T> childbullet_of(double x, double y, const BulletValues& values) {
        const Ref<T> child = make<T>(x, y);
        if (child) values.copy_to(*child);
        return child;
    }
};

struct obj_collidebullet : Object<obj_collidebullet, obj_bulletparent>, Hurts {
    bool active = true;        // it hurts, and can be grazed
    bool destroyonhit = true;  // also when the soul is invulnerable
    bool updateimageangle = false;
    bool wall_destroy = true;  // far outside the view it is gone
    FIELDS(damage, target, element, grazepoints, timepoints, grazed, grazetimer, active, destroyonhit, updateimageangle, wall_destroy)

    obj_collidebullet();
    void create() override;
    void step() override;
    bool hurts() const override { return active; }
    virtual void hits();  // the soul, in each frame that it touches
    void fly(Flight legs) { path.begin(*this, std::move(legs)); }
    void fly(Leg only) { fly(Flight{only}); }

private:
    FlightPath path;
};

struct obj_regularbullet : Object<obj_regularbullet, obj_collidebullet> {
    double spinspeed = 0;   // degrees a frame
    double bottomfade = 0;  // below this height of the view it fades; 0: nowhere
    FIELDS(spinspeed, bottomfade)
    void step() override;
};

// Fades after its lifetime.
struct obj_fadingbullet : Object<obj_fadingbullet, obj_regularbullet> {
    int timer = 0, lifetime = 60;
    FIELDS(timer, lifetime)
    void draw() override;
};

// Flies in curves, or only turns.
struct obj_spinningbullet : Object<obj_spinningbullet, obj_regularbullet> {
    double spin = 0;
    bool imageonly = false;
    FIELDS(spin, imageonly)
    void step() override;
};

// Takes shape, then chases where the soul was.
struct obj_chasebullet : Object<obj_chasebullet, obj_collidebullet> {
    bool waits_a_frame = false;
    double aim = 0;
    FIELDS(waits_a_frame, aim)
    obj_chasebullet();
    void step() override {}
    void draw() override;
    void destroyed() override;
};

// Pops up for two thirds of a second.
struct obj_timed_bullet : Object<obj_timed_bullet, obj_collidebullet> {
    obj_timed_bullet();
    void create() override;
    void step() override;
    void alarm0() override { destroy(); }
};

// Erases what it touches.
struct obj_bulletdeleter : Object<obj_bulletdeleter> {
    void erase(obj_collidebullet& bullet) { bullet.destroy(); }
    static void collisions(Touch<obj_bulletdeleter>& when) { when.touches<&obj_bulletdeleter::erase>(); }
    void draw() override;
};

// Any bullet, on its way. `turned`: its picture points where it flies.
template <class T>
Ref<T> scr_fire_bullet(double x, double y, double direction, double speed, Sprite sprite = {}, bool turned = false, const BulletValues* values = nullptr) {
    const Ref<T> bullet = make<T>(x, y);
    if (!bullet) return bullet;
    bullet->direction = direction;
    bullet->speed = speed;
    if (sprite) bullet->sprite = sprite;
    bullet->updateimageangle = turned;
    if (turned) bullet->angle = direction;
    if (values) values->inherit(*bullet);
    return bullet;
}

// How a bullet moved, for whoever stops it and lets it go on: `Stopped before = stop(bullet); ... before.go_on(bullet);`
struct Stopped {
    double gravity, speed, direction, gravity_direction, friction;
    Colour colour;
    bool destroyonhit;
    void go_on(Ref<obj_collidebullet>) const;
};
Stopped stop(Ref<obj_collidebullet>);

void scr_destroyoutside(Instance& bullet);  // gone when the phase is over, or a picture's size outside the view
