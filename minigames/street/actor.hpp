// Who is in the long street: a point on the ground, a height above it, and what blows do.
#pragma once

#include "core/layers.hpp"
#include "engine/engine.hpp"

inline double on_street(double y) { return layer::standing_at(y); }  // the depth of whoever stands there

struct obj_zidoduduru_object : Object<obj_zidoduduru_object> {
    double height = 0;  // above the ground
    FIELDS(height)

    void end_step() override { depth = on_street(y); }
    void draw() override { draw_shifted(0); }

protected:
    double fall_speed = 0;  // up is below 0
    int bounce_count = 0;
    bool is_in_air() const { return height > 0 || !same(fall_speed, 0); }
    void throw_up(double speed) { fall_speed = -speed, bounce_count = 0; }
    bool falls();  // a frame of it: true when he has hit the ground, which he does twice
    void draw_shifted(double dx) const;
};

// What hurts enemies and breaks things; it is there for some frames only.
struct obj_zidoduduru_player_hitbox : Object<obj_zidoduduru_player_hitbox> {
    int timer = 2, damage = 10;
    bool slides = false;  // it goes with her
    FIELDS(timer, damage)

    obj_zidoduduru_player_hitbox() { visible = false; }
    void step() override;
    void end_step() override;
    void lands() const;  // somebody has felt it
    bool is_tail() const;
};

// What hurts Daroz. Bullets are of this kind, too.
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

// The same shape at the same place, unseen.
template <class Hitbox>
Ref<Hitbox> hit_where(const Instance& it, int lasts) {
    const Ref<Hitbox> box = make<Hitbox>(it.x, it.y);
    box->sprite = it.sprite;
    box->frame = it.frame;
    box->frame_speed = 0;
    box->xscale = it.xscale, box->yscale = it.yscale;
    box->visible = false;
    box->timer = lasts;
    return box;
}

void shake_down(double pixels);  // somebody heavy has hit the ground

// It hurts her and everybody else; or only them.
void blast(double x, double y, double depth, bool spares_her = false, bool silent = false);
