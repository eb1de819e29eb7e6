// The hitboxes of the long street, and the base class of its figures. A figure has a position on the ground and a height above it.
#pragma once

#include "core/layers.hpp"
#include "engine/engine.hpp"

inline double on_street(double y) { return layer::standing_at(y); }  // depth of a figure at this y

struct obj_zidoduduru_object : Object<obj_zidoduduru_object> {
    double height = 0;  // above the ground
    FIELDS(height)

    void end_step() override { depth = on_street(y); }
    void draw() override { draw_shifted(0); }

protected:
    double fall_speed = 0;  // below 0: up
    int bounce_count = 0;
    bool is_in_air() const { return height > 0 || !same(fall_speed, 0); }
    void toss(double speed) { fall_speed = -speed, bounce_count = 0; }
    bool fall();  // call it once per frame; returns true when the figure hits the ground, which it does twice
    void draw_shifted(double dx) const;
};

// Hurts enemies and breaks things, for some frames.
struct obj_zidoduduru_player_hitbox : Object<obj_zidoduduru_player_hitbox> {
    int timer = 2, damage = 10;
    bool follows_daroz = false;
    FIELDS(timer, damage)

    obj_zidoduduru_player_hitbox() { visible = false; }
    void step() override;
    void end_step() override;
    void show_hit() const;
    bool is_tail() const;
};

// Hurts Daroz. Also the base class of bullets.
struct obj_zidoduduru_enemy_hitbox : Object<obj_zidoduduru_enemy_hitbox> {
    enum Push { to_the_left, to_the_right, away };
    int timer = 2, damage = 100;
    Push push = to_the_left;
    bool destroy_on_hit = false;
    FIELDS(timer, damage)

    void step() override {
        if (--timer <= 0) destroy();
    }
};

// Creates an invisible hitbox with the shape and the place of `it`.
template <class Hitbox>
Ref<Hitbox> hit_where(const Instance& it, int duration) {
    const Ref<Hitbox> box = make<Hitbox>(it.x, it.y);
    box->sprite = it.sprite;
    box->frame = it.frame;
    box->frame_speed = 0;
    box->xscale = it.xscale, box->yscale = it.yscale;
    box->visible = false;
    box->timer = duration;
    return box;
}

void shake_down(double pixels);  // shakes the screen up and down

// An explosion. It hurts enemies, and also Daroz unless `spares_daroz` is set.
void blast(double x, double y, double depth, bool spares_daroz = false, bool silent = false);
