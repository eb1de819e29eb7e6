// Who is in the long street: a point on the ground, a height above it, and what blows do.
#pragma once

#include "engine/engine.hpp"

struct obj_zidoduduru_object : Object<obj_zidoduduru_object> {
    double height = 0;  // above the ground
    FIELDS(height)

    void end_step() override { depth = 100000 - 10 * y; }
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
    void lands();  // somebody has felt it
};

// What hurts Daroz. Bullets are of this kind, too.
struct obj_zidoduduru_enemy_hitbox : Object<obj_zidoduduru_enemy_hitbox> {
    int timer = 2, damage = 100;
    int push = -1;  // 0: away from it
    bool knocks_up = false, destroy_on_hit = false;
    FIELDS(timer, damage)

    void step() override {
        if (--timer <= 0) destroy();
    }
};

// Both at the same place, as large as this picture.
void blast(double x, double y, bool spares_her = false, bool silent = false);
