// The party's soul: flies into the box when bullets come, is steered through them, and flies back.
#pragma once

#include "core/autoplay.hpp"
#include "engine/engine.hpp"
#include "gfx/afterimages.hpp"

struct obj_collidebullet;
struct obj_grazebox;

struct obj_heart : Object<obj_heart, obj_above_echoes>, Steered {
    static constexpr double size = 20;  // its place is the upper left corner
    double wspeed = 4;                  // pixels a frame along each axis
    bool canmove = true;
    int color = 0;          // 0 red, 1 yellow: it shoots
    double boundaryup = 0;  // how much further down it may go
    bool dmgnoise = false;  // somebody was hurt
    FIELDS(wspeed, canmove, color, boundaryup)

    obj_heart();
    void create() override;
    void step() override;
    void end_step() override;
    void draw() override;
    void clean_up() override;
    void meet(obj_collidebullet&);
    static void collisions(Touch<obj_heart>& when);

    double centre_x() const { return x + size / 2; }
    double centre_y() const { return y + size / 2; }
    double pace() const override { return canmove ? wspeed : 0; }
    bool can_stand(double x, double y) const override;
    Box weak_spot() const override { return box(); }

private:
    void go(int px, int py);
    void shoot();
    static bool just_hit();
    bool disableslow = false;  // until cancel was let go once
    int z_hold = 0, chargeshot_delay = 0;
    Sound charge;
};

double scr_at_player(double x, double y);                                            // the direction from there to the soul's middle
bool scr_precise_hit(const Instance& bullet, double size = 3, bool circle = false);  // does its shape touch the soul's very middle?

// Out of Rova into the box: whoever opens it calls this. The soul is there 8 frames later.
struct obj_moveheart;
Ref<obj_moveheart> scr_moveheart();
void return_soul();  // and back

// What comes close to the soul gives TP and shortens the turn.
struct obj_grazebox : Object<obj_grazebox> {
    double grazetpfactor = 1, grazetimefactor = 1, grazesizefactor = 1;
    int grazetimer = 0;  // frames that it glows
    int grazecount = 0;
    FIELDS(grazetpfactor, grazetimefactor, grazesizefactor, grazetimer, grazecount)

    obj_grazebox();
    void create() override;
    void end_step() override;
    void draw() override;
};
