// Who and what is in the arena. All of it stands still when the game is over, and goes with it.
#pragma once

#include "engine/engine.hpp"

struct obj_arena_figure : Object<obj_arena_figure> {
    bool stands_still();  // first of all in a step: nobody moves any more

private:
    bool is_frozen = false;
};

// Whom a kick or a ball hurts: Daroz, and what she protects.
struct obj_zidoduduru_singlescreen_hittable : Object<obj_zidoduduru_singlescreen_hittable, obj_arena_figure> {
    double myxcenter = 0, myycenter = 0, myhitscale = 4;  // for what is seen of a blow

    virtual void take_hit(int /*side*/, double /*damage*/, double /*knockback*/) {}  // 1: from the left, to the right
};

// Whoever is struck halts for a moment, flies off, and knocks over whom he meets.
struct obj_arena_flier : Object<obj_arena_flier, obj_arena_figure> {
    static constexpr int halts_for = 4;  // frames

    bool canhit = false;                                     // he flies
    int hitstop = -1, drawshake = 0;                         // frames
    double hitspeed = 0, hitdir = 0;                         // as he flew in the last frame
    double fakeheight = 0, fakevspeed = 0, fakegravity = 1;  // over the floor; up is below 0
    double myxcenter = 0, myycenter = 0, myhitscale = 4;     // for what is seen of a blow
    FIELDS(canhit, hitstop, hitspeed, hitdir, fakeheight)

    void halt(double then_speed, double then_direction);
    void knock_others_over();
    virtual void struck_by(obj_arena_flier&) {}  // somebody flies into him
    virtual Box flying_box() const { return {x - 24, y + fakeheight - 64, x + 16, y + fakeheight - 16}; }

protected:
    bool halts();       // a frame of it: true until he flies on
    double shake_dx();  // while he is drawn

private:
    double memspeed = 0, memdir = 0;
};

// A picture once more in a single colour: what has just been hit, or mended.
void draw_flash(const Instance&, double x, double y, const draw::Look&, Colour, double alpha);
