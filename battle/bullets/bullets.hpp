// Bullets: everything that flies, stands or falls in the box while the soul is there. A bullet's hitbox is its picture's shape.
//
// Most bullets are a picture and a flight: `launch(spr_stone, x, y, {.way = 270, .speed = 3})` in a pattern (flight.hpp). Bullets that do more are structs:
//
//     struct obj_stone : Object<obj_stone, obj_regularbullet> {
//         obj_stone() { sprite = spr_stone; }
//         void hits() override { ... }
//     };
//
// A bullet gets its damage and other values from its creator: use `launch<obj_stone>(x, y, 270, 3)` in a pattern, or `inherit(stone)` and
// `childbullet<obj_pebble>(x, y)` in a bullet. A bullet that is made without a soul is destroyed at once: test the Ref.
#pragma once

#include "battle/bullets/flight.hpp"
#include "battle/hits.hpp"
#include "battle/layers.hpp"
#include "core/autoplay.hpp"

// Values that an enemy passes on to its pattern, to bullets, and to their fragments. -1: the receiver keeps its own value.
struct BulletValues {
    static constexpr double unset = -1;
    double damage = unset;
    int target = -1;  // as in a Hit
    int element = 0;
    double grazepoints = unset;  // TP for the first graze; then a thirtieth of them per frame
    double timepoints = unset;   // frames by which a graze shortens the turn
    int grazed = -1;             // 1: grazed before. A bullet with -1 can't be grazed
    double grazetimer = unset;
    int creator = -1;  // the enemy's slot

    void inherit(BulletValues& bullet) const;  // `bullet` counts as not yet grazed
    void copy_to(BulletValues& child) const;   // the child of a grazed bullet counts as grazed
};

// Base class of everything in a pattern, even if it is harmless. All of it is destroyed when the turn ends.
struct obj_bulletparent : Object<obj_bulletparent>, BulletValues {
    obj_bulletparent() { depth = layer::bullets; }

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
    bool destroyonhit = true;  // destroyed by a touch, even if the soul is invulnerable
    bool updateimageangle = false;
    bool wall_destroy = true;  // destroyed far outside the view
    FIELDS(damage, target, element, grazepoints, timepoints, grazed, grazetimer, active, destroyonhit, updateimageangle, wall_destroy)

    obj_collidebullet();
    void create() override;
    void step() override;
    bool hurts() const override { return active; }
    virtual void hits();  // called in each frame in which it touches the soul
    void fly(Flight legs) { path.begin(*this, std::move(legs)); }
    void fly(Leg only) { fly(Flight{only}); }

private:
    FlightPath path;
};

struct obj_regularbullet : Object<obj_regularbullet, obj_collidebullet> {
    double spinspeed = 0;   // degrees per frame
    double bottomfade = 0;  // it fades below this height of the view; 0: never
    FIELDS(spinspeed, bottomfade)
    void step() override;
};

// Fades after its lifetime.
struct obj_fadingbullet : Object<obj_fadingbullet, obj_regularbullet> {
    int timer = 0, lifetime = 60;
    FIELDS(timer, lifetime)
    void draw() override;
};

// Flies in curves; with `imageonly` only its picture rotates.
struct obj_spinningbullet : Object<obj_spinningbullet, obj_regularbullet> {
    double spin = 0;
    bool imageonly = false;
    FIELDS(spin, imageonly)
    void step() override;
};

// Takes shape, then flies to where the soul was at that moment.
struct obj_chasebullet : Object<obj_chasebullet, obj_collidebullet> {
    bool waits_a_frame = false;
    double aim = 0;
    FIELDS(waits_a_frame, aim)
    obj_chasebullet();
    void step() override {}
    void draw() override;
    void destroyed() override;
};

// Appears for 20 frames.
struct obj_timed_bullet : Object<obj_timed_bullet, obj_collidebullet> {
    obj_timed_bullet();
    void create() override;
    void step() override;
    void alarm0() override { destroy(); }
};

// Destroys the bullets that it touches.
struct obj_bulletdeleter : Object<obj_bulletdeleter> {
    void erase(obj_collidebullet& bullet) { bullet.destroy(); }
    static void collisions(Touch<obj_bulletdeleter>& when) { when.touches<&obj_bulletdeleter::erase>(); }
    void draw() override;
};

// Creates a bullet of any type and sends it off. `turned`: its picture points in the direction of flight.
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

// The motion of a stopped bullet, to resume it later: `Stopped before = stop(bullet); ... before.go_on(bullet);`
struct Stopped {
    double gravity, speed, direction, gravity_direction, friction;
    Colour colour;
    bool destroyonhit;
    void go_on(Ref<obj_collidebullet>) const;
};
Stopped stop(Ref<obj_collidebullet>);

void scr_destroyoutside(Instance& bullet);  // destroys it after the bullets' phase, or when it has left the view
