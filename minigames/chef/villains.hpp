// The enemies in the short games: shadows that run about, one that throws fire, and the host's burning nose.
#pragma once

#include "engine/engine.hpp"

struct obj_chefs_fire;
struct obj_chefs_rova;
struct obj_chefs_stackbox;

// An invisible figure above the stage that drops fire on Rova.
struct obj_chefs_fireguest : Object<obj_chefs_fireguest> {
    int t = 0;
    double amp = 120;
    FIELDS(t, amp)

    void create() override;
    void alarm0() override;  // it throws
    void alarm1() override;
    void step() override;
};

// An enemy that bobs in its place, and then runs in a rectangle. A jump onto its head or a thrown stack beats it.
struct obj_chefs_evilguest : Object<obj_chefs_evilguest> {
    int movetype = 0;  // 1: it bobs
    double t = 0;
    double xa = 100 + chance::between(0, 60), ya = 20 + chance::between(0, 20);  // pixels
    double xf = chance::one_of({0.04, 0.05, 0.06}), yf = chance::one_of({0.08, 0.07, 0.09});
    double movespeed = 10;
    int turnpause = 4;
    double dir_change = 90, nextdir = chance::one_of({0, 180});
    double y_ceiling = 320, y_floor = 440;
    bool stomped = false, hit = false;
    FIELDS(movetype, movespeed, turnpause, stomped, hit)

    void create() override;
    void alarm0() override;  // it runs
    void alarm1() override { destroy(); }
    void step() override;
    void end_step() override;
    static void collisions(Touch<obj_chefs_evilguest>& when);
    void touch_rova(obj_chefs_rova&);
    void touch_stack(obj_chefs_stackbox&);

private:
    void turn_at_corners();
};

// The host as a small figure. One stands at each side of the stage.
struct obj_darud_chef_marker1 : Object<obj_darud_chef_marker1> {
    bool type = false;  // true: the right one
    FIELDS(type)

    void create() override;
    void step() override { xscale = type ? -1 : 1; }
    void draw() override;
};
struct obj_darud_chef_marker_fire : Object<obj_darud_chef_marker_fire> {  // burns for four seconds. Nothing in the game creates it
    int timer = 0;
    FIELDS(timer)

    void create() override;
    void draw() override;
};

// The host's burning nose: eight pieces that swing with him.
struct obj_chefs_firewhip : Object<obj_chefs_firewhip> {
    static constexpr int length = 8, spacing = 14, delay = 1;
    Ref<> fixate;
    double t = 0, f = 0.04, a = 160;
    std::array<Ref<obj_chefs_fire>, length> flame;

    void create() override;
    void step() override;
    void draw() override {}
};
