// Base class of stars that burst. A long beam shows where a quick splinter will fly.
//
//   star.cpp       what all stars have in common      stars.cpp           stars in the light from the knight's finger: cone.hpp
//   splinter.cpp   their splinters                    zodivud_stars.cpp   the stars of the Zodivud
#pragma once

#include "enemies/deveda/attacks/stand_in.hpp"

struct obj_knight_star : Object<obj_knight_star, obj_collidebullet> {
    enum { thrown, released, waits, bursts };
    int con = thrown, timer = 0;
    bool playSound = true;
    FIELDS(con, timer)

    obj_knight_star();
    void step() override;
    void draw() override;
    bool goes_straight_on() const override { return con == thrown; }
    std::vector<Box> will_hurt(int frames) const override;
    void release(int later, bool heard = true);  // it bursts `later` frames after the first star
    void draw_body(double dx, double dy) const;  // draws a flying star; called by the light in which it flies

protected:
    static constexpr int pieces = 6, bursts_after = 40;
    static constexpr double beam_spread = 10;  // degrees
    struct Piece {
        double way, speed;
        bool long_beam = true;
    };
    virtual Piece piece(int /*i*/) const { return {0, 0}; }
    virtual void burst() {}
    virtual void draw_beams() const;
    double beam_strength() const;
    double beam_length() const;
    Colour body_colour() const;  // it turns red

private:
    double drawn_scale() const;
    double growstart = 0;
};

struct obj_deveda_pointing_starchild : Object<obj_deveda_pointing_starchild, obj_collidebullet> {
    enum { drifts, turns, aims, dashes };
    int con = drifts;
    int lifetime = 60;                         // frames
    int delay = 0;                             // frames until it turns on the soul; 0: never
    double deceleration = 0.15, minspeed = 1;  // pixels per frame
    FIELDS(con, lifetime, delay)

    obj_deveda_pointing_starchild();
    void step() override;
    void draw() override;
    void hits() override;
    bool goes_straight_on() const override { return con == drifts; }
    std::vector<Box> will_hurt(int frames) const override;

private:
    void hunt();
    void dash();
    int timer = 0, drawtimer = 0, ease = 0;
    double first_angle = 0, rotation = 0, xscale_start = 0, yscale_start = 0;
    bool tracking = true;
};

// Follows the soul with a delay. Bullets aim at it, so that the soul can mislead them.
struct obj_heart_follower : Object<obj_heart_follower, obj_bulletparent> {
    obj_heart_follower() { visible = false; }
    void step() override;
    static double direction_from(double x, double y);  // to where the soul was a moment ago
};
