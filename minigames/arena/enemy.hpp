// Whoever hates television hangs on a rope: it lets them down into the arena, and pulls them out again when they are beaten.
//
//   melee.cpp    kicks the statue             dozer.hpp           rams it, and is tough in front
//   gunner.cpp   shoots at it; so does        laser_machine.hpp   the worst of them all
//   rocket.cpp                                karate.hpp          they come for Daroz, in the host's battle
//
// A kind says how it looks and what it is worth, and what it does in a frame (`act`). All else is the same for all of them.
#pragma once

#include "core/easing.hpp"
#include "minigames/arena/daroz.hpp"
#include "minigames/arena/hazard.hpp"

struct obj_zidoduduru_singlescreen_vezuroror_parent : Object<obj_zidoduduru_singlescreen_vezuroror_parent, obj_arena_flier> {
    static constexpr double in_the_air = -360;

    struct Poses {
        Sprite idle, hurt, spin, spin_large;
    } poses;
    int value = 1;  // what it is worth to beat him
    double damage = 10, knockback = 5;

    bool is_beaten = false;
    int state = 0, state_timer = 0;
    int facing = 1;                  // -1: to the left
    double ropeheight = in_the_air;  // 0: he stands on the floor
    ease::Way lands = ease::out;     // softly
    double desx = 0, desy = 0;       // where he goes
    FIELDS(value, is_beaten, state, state_timer, facing, ropeheight, desx, desy)

    obj_zidoduduru_singlescreen_vezuroror_parent();
    void create() override;
    void step() override;
    void end_step() override { knock_others_over(); }
    void draw() override;
    void draw_end() override;

    bool stands() const { return same(ropeheight, 0) && !is_beaten; }
    virtual void act() {}      // a frame of what he is here for
    virtual void give_up() {}  // the time is out
    virtual void instant_defeat();

    void meet_daroz(obj_zidoduduru_player&);
    void meet_ball(obj_zidoduduru_singlescreen_hazard&);
    static void collisions(Touch<obj_zidoduduru_singlescreen_vezuroror_parent>& when) {
        when.touches<&obj_zidoduduru_singlescreen_vezuroror_parent::meet_daroz>();
        when.touches<&obj_zidoduduru_singlescreen_vezuroror_parent::meet_ball>();
    }
    void struck_by(obj_arena_flier&) override;

protected:
    static constexpr double rest_height = -20;  // he hangs a little above the floor
    double fric_var = 0.85;
    int flash = 0;
    double mark_counter = 2;  // how large the mark at the edge is

    virtual void struck_by_daroz(obj_zidoduduru_player&);
    virtual void struck_by_ball(obj_zidoduduru_singlescreen_hazard&);
    virtual void takes_off() {}  // he flies, and no longer halts
    virtual void draw_mark();

    void come_down();
    void wear(Sprite, double pace);
    bool glide(double share, double fastest, double near);  // to where he wants to be: true when he is there
    void fly_off(Sprite pose, double with_speed, double in_direction);
    void raise_dust();
    double rope_sway() const { return is_beaten ? 0 : 3 * std::sin(0.1 * bobble); }

private:
    int bobble = 0, iframes = 0;
    bool is_lifted = false;

    void sink();
    void fly();
    void lift_off();
    void stay_in_ring();
};
