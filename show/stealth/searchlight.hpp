// A light that sweeps the floor before a wall and finds whoever sneaks there. Who makes one says right afterwards how it moves and when
// it sees somebody.
#pragma once

#include "engine/object.hpp"

struct obj_dw__backstagelight : Object<obj_dw__backstagelight> {
    enum Type { lamp_only, beam };
    int type = lamp_only;

    enum Path { still, up_and_down, falls, eight, ellipse };
    int movetype = still;
    double wally = 240;               // where the wall meets the floor
    double walltop = -1000;           // where it ends: above, there is nothing to shine on
    double lane = 60;                 // how broad the floor is below it
    double movespeed = 100;           // how far a swing goes, or how far it falls in a frame
    double rate = 16;                 // of a swing: larger is slower
    double mt1off = 60;               // up_and_down: its middle lies so far above the floor
    double range = 10, xrange = 10;   // of the ellipse; a negative xrange turns the other way
    double amplitude = 10;            // of the ellipse: larger is slower
    double timer = 0, timerrate = 1;  // its place on its path, and how far it gets in a frame

    enum Sees { near_the_wall, whatever_it_lights, below_the_wall };
    int detecttype = near_the_wall;
    int alerted = 0;       // 1: it has found Rova, and looks for nobody else
    bool special = false;  // its catch is another story

    bool drawlamp = true, drawparts = true;  // its lamp hangs there; dust floats in its light
    double lightpos = 180;                   // how high the lamp hangs above the light
    int givepoints = 1;                      // for whoever dashes past
    std::string extflag;
    FIELDS(type, movetype, wally, walltop, lane, movespeed, rate, mt1off, range, xrange, amplitude, timer, timerrate, detecttype, alerted, special, drawlamp,
           drawparts, lightpos, givepoints, extflag)

    obj_dw__backstagelight();
    void create() override;
    void end_step() override;
    void draw() override;

private:
    void move();
    bool looks() const;
    Box lit_floor() const;
    void look();
    void pay();
    void draw_beam() const;
    void draw_lit_floor() const;
    void draw_pool() const;
    void draw_lamp() const;
    void draw_cone(const draw::Point& from, const draw::Point& to, double strength) const;
    bool sits_below_ceiling() const;  // in place of a lamp on wires
    draw::Point source() const;       // where its lamp shines from

    bool moved = false;
    int seen_for = 0;      // frames
    int points_pause = 0;  // frames in which no light pays
    int next_dust = 0;
    double siner = 0;
};
