// The boss's dive at Rova, and the clones that dive with him in the end.
#pragma once

#include "board/night/reradi_direre/hazard.hpp"

void begin_dive(Instance&, double direction);  // starts slowly, then accelerates in this direction
void burn_on_the_way(Instance&, int frame);    // leaves fire on the floor, and makes the dive ever faster. The first frame of a dive is 29
void hurt_on_the_way(const Instance&, double ahead);
bool is_out_of_sight(const Instance&);
void draw_flames(const Instance&, int frame);  // around a burning figure; they flicker in the first frames

// A clone of the boss that burns from the start. It dives once.
struct obj_reradi_direre_clone : Object<obj_reradi_direre_clone, obj_board_parent>, Hurts {
    int dashtimer = 28;
    FIELDS(dashtimer)

    obj_reradi_direre_clone();
    void create() override;
    void step() override;
    void end_step() override { hurt_on_the_way(*this, 0); }
    void draw() override;
    bool hurts() const override { return true; }

private:
    int flame_timer = 0;
};

struct obj_reradi_direre_dash_hitbox : Object<obj_reradi_direre_dash_hitbox, obj_mantle_hazard> {
    obj_reradi_direre_dash_hitbox();
    void create() override { damage = merciful_damage(); }
    void step() override;
};
