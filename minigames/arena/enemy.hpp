// Base class of the enemies. A rope lets each one down into the arena, and pulls it out again after its defeat.
//
//   melee.cpp    kicks the statue             dozer.hpp           rams the statue, and is protected in front
//   gunner.cpp   shoots at the statue         laser_machine.hpp   the strongest one
//   rocket.cpp   shoots larger balls          karate.hpp          attacks Daroz, in the host's battle
//
// A derived type sets its sprites and its value, and overrides `act` with its behaviour.
#pragma once

#include "core/easing.hpp"
#include "minigames/arena/daroz.hpp"
#include "minigames/arena/hazard.hpp"
#include "pictures/arena.hpp"

struct obj_zidoduduru_singlescreen_vezuroror_parent : Object<obj_zidoduduru_singlescreen_vezuroror_parent, obj_arena_flier> {
    static constexpr double in_the_air = -360;

    struct Poses {
        Sprite idle, hurt, spin, spin_large;
    } poses;
    int value = 1;  // points for beating this enemy
    double damage = 10, knockback = 5;

    bool is_beaten = false;
    int state = 0, state_timer = 0;
    int facing = 1;                      // -1: to the left
    double ropeheight = in_the_air;      // 0: on the floor
    ease::Way landing_ease = ease::out;  // softly
    double desx = 0, desy = 0;           // target of its movement
    FIELDS(value, is_beaten, state, state_timer, facing, ropeheight, desx, desy)

    obj_zidoduduru_singlescreen_vezuroror_parent();
    void create() override;
    void step() override;
    void end_step() override { knock_others_over(); }
    void draw() override;
    void draw_end() override;

    bool stands() const { return same(ropeheight, 0) && !is_beaten; }
    virtual void act() {}      // its behaviour, once per frame
    virtual void give_up() {}  // called on the figure in the centre when the time is up
    virtual void instant_defeat();

    void meet_daroz(obj_zidoduduru_player&);
    void meet_ball(obj_zidoduduru_singlescreen_hazard&);
    static void collisions(Touch<obj_zidoduduru_singlescreen_vezuroror_parent>& when) {
        when.touches<&obj_zidoduduru_singlescreen_vezuroror_parent::meet_daroz>();
        when.touches<&obj_zidoduduru_singlescreen_vezuroror_parent::meet_ball>();
    }
    void struck_by(obj_arena_flier&) override;

protected:
    static constexpr double rest_height = -20;  // it hangs a little above the floor
    double fric_var = 0.85;
    int flash = 0;                      // frames left
    double mark_counter = 2;            // scale of the mark at the view's edge
    bool strikes_until_lifted = false;  // false: it flies into others only while it is fast

    double fade_flash() { return flash-- / 10.0; }  // returns its opacity. Called by draw(), so that a flash fades even if the game is over

    virtual void struck_by_daroz(obj_zidoduduru_player&);
    virtual void struck_by_ball(obj_zidoduduru_singlescreen_hazard&);
    virtual void takes_off() {}  // called when it flies off after the halt
    virtual void draw_mark();

    void come_down();
    void wear(Sprite, double pace);
    bool glide(double share, double fastest, double near);  // moves a step towards desx and desy; returns true on arrival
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

// Base class of the enemies that shoot.
struct obj_arena_gunner : Object<obj_arena_gunner, obj_zidoduduru_singlescreen_vezuroror_parent> {
    obj_arena_gunner() {
        value = 5;
        sprite = poses.idle = spr_zidoduduru_gunner_idle;
    }
    Box flying_box() const override { return {x - 24, y - 28 + fakeheight, x + 16, y + 2 + fakeheight}; }
    void takes_off() override {
        if (std::abs(hspeed) > 8) fakevspeed = -std::abs(hspeed) / 8;
    }
};
