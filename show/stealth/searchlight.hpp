// A light that sweeps the floor in front of a wall, and finds Rova there. Right after its creation, set how it moves and when it sees Rova.
#pragma once

#include "engine/object.hpp"

struct obj_dw__backstagelight : Object<obj_dw__backstagelight> {
    enum Type { lamp_only, beam };
    int type = lamp_only;

    enum Path { still, up_and_down, falls, eight, ellipse };
    int movetype = still;
    double wally = 240;               // where the wall meets the floor
    double walltop = -1000;           // the wall's top; above it, the light is invisible
    double lane = 60;                 // height of the floor below the wall
    double movespeed = 100;           // how far a swing goes, or how far it falls in a frame
    double rate = 16;                 // of a swing: larger is slower
    double mt1off = 60;               // up_and_down: height of the swing's centre above the floor
    double range = 10, xrange = 10;   // of the ellipse; a negative xrange reverses the direction
    double amplitude = 10;            // of the ellipse: larger is slower
    double timer = 0, timerrate = 1;  // its position on the path, and the step per frame

    enum Sees { near_the_wall, whatever_it_lights, below_the_wall };
    int detecttype = near_the_wall;
    int alerted = 0;       // 1: it has found Rova, and stops searching
    bool special = false;  // its catch leads to a different scene

    bool drawlamp = true, drawparts = true;  // its lamp is visible; dust floats in its light
    double lightpos = 180;                   // how high the lamp hangs above the light
    int givepoints = 1;                      // 1: a dash past it earns a POINT
    std::string extflag;
    FIELDS(type, movetype, wally, walltop, lane, movespeed, rate, mt1off, range, xrange, amplitude, timer, timerrate, detecttype, alerted, special, drawlamp,
           drawparts, lightpos, givepoints, extflag)

    obj_dw__backstagelight();
    void create() override;
    void end_step() override;
    void draw() override;

private:
    void move();
    bool reaches_floor() const;
    Box lit_floor() const;
    void look_for_rova();
    void pay();
    void draw_beam() const;
    void draw_lit_floor() const;
    void draw_pool() const;
    void draw_lamp() const;
    void draw_cone(const draw::Point& from, const draw::Point& to, double strength) const;
    bool sits_below_ceiling() const;  // then there is a socket instead of a lamp on wires
    draw::Point source() const;       // the position from which its lamp shines

    bool moved = false;
    int seen_for = 0;      // frames
    int points_pause = 0;  // frames until a light can give a POINT again
    int next_dust = 0;
    double siner = 0;
};
