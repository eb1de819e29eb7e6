// Base classes of the figures in the arena. They stand still when the game is over, and are destroyed with the arena.
#pragma once

#include "engine/engine.hpp"

struct obj_arena_figure : Object<obj_arena_figure> {
    bool stands_still();  // call it first in each step; returns true when the game is over, and stops the figure

private:
    bool is_frozen = false;
};

// Base class of Daroz, the statues and Duzazi's tower. The enemies' kicks and balls call take_hit().
struct obj_zidoduduru_singlescreen_hittable : Object<obj_zidoduduru_singlescreen_hittable, obj_arena_figure> {
    double myxcenter = 0, myycenter = 0, myhitscale = 4;  // place and size of a hit's effect

    virtual void take_hit(int /*side*/, double /*damage*/, double /*knockback*/) {}  // side 1: from the left, to the right
};

// Base class of figures that fly off when they are hit. They halt for a moment first, and knock over others on their way.
struct obj_arena_flier : Object<obj_arena_flier, obj_arena_figure> {
    static constexpr int halts_for = 4;  // frames

    bool canhit = false;                                     // it flies, and strikes others
    int hitstop = -1, drawshake = 0;                         // frames
    double hitspeed = 0, hitdir = 0;                         // its speed and direction after its last step
    double fakeheight = 0, fakevspeed = 0, fakegravity = 1;  // 0: on the floor, negative: above it; its change per frame; the acceleration
    double myxcenter = 0, myycenter = 0, myhitscale = 4;     // place and size of a hit's effect
    FIELDS(canhit, hitstop, hitspeed, hitdir, fakeheight)

    void halt(double then_speed, double then_direction);
    void knock_others_over();
    virtual void struck_by(obj_arena_flier&) {}  // called when another figure flies into it
    virtual Box flying_box() const { return {x - 24, y + fakeheight - 64, x + 16, y + fakeheight - 16}; }

protected:
    bool halts();       // counts the halt down; true as long as it lasts
    double shake_dx();  // offset for drawing; call it once per frame

private:
    double memspeed = 0, memdir = 0;
};

// Draws the sprite again in a single colour, for example after a hit or a repair, or as a warning before an attack.
void draw_flash(const Instance&, double x, double y, const draw::Look&, Colour, double alpha);
double censor_bar_jitter();  // offset of a censor bar in pixels: usually 0, now and then -1 or 1
