// The party's soul: flies into the box when bullets come, is steered through them, and flies back.
#pragma once

#include "core/autoplay.hpp"
#include "engine/engine.hpp"
#include "gfx/afterimages.hpp"

struct obj_collidebullet;
struct obj_grazebox;

struct obj_heart : Object<obj_heart, obj_above_echoes>, Steered {
    static constexpr double size = 20;  // pixels; (x, y) is its upper left corner
    double wspeed = 4;                  // pixels per frame along each axis
    bool canmove = true;
    int color = 0;          // 0 red, 1 yellow: it shoots
    double boundaryup = 0;  // pixels that it may move below the usual limit
    bool dmgnoise = false;  // a hero was hurt: the sound is due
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
    bool disableslow = false;  // true until cancel has been released once
    int z_hold = 0, chargeshot_delay = 0;
    Sound charge;
};

double scr_at_player(double x, double y);                                            // direction from (x, y) to the soul's centre
bool scr_precise_hit(const Instance& bullet, double size = 3, bool circle = false);  // true if the bullet touches the innermost `size` pixels of the soul

// Sends the soul from Rova into the box, where it arrives 8 frames later. open_box() calls it.
struct obj_moveheart;
Ref<obj_moveheart> scr_moveheart();
void return_soul();  // sends the soul back to Rova

// The area around the soul: bullets that touch it give TP and shorten the turn.
struct obj_grazebox : Object<obj_grazebox> {
    double grazetpfactor = 1, grazetimefactor = 1, grazesizefactor = 1;
    int grazetimer = 0;  // frames for which it still glows
    int grazecount = 0;
    FIELDS(grazetpfactor, grazetimefactor, grazesizefactor, grazetimer, grazecount)

    obj_grazebox();
    void create() override;
    void end_step() override;
    void draw() override;
};
