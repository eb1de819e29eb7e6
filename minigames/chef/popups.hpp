// Short effects: points, coins, warnings and flashes.
#pragma once

#include <string>

#include "engine/engine.hpp"

struct obj_chefs_scoretxt : Object<obj_chefs_scoretxt> {
    std::string blurb;
    bool red = false;  // a loss
    FIELDS(blurb, red)

    void create() override;
    void alarm0() override { destroy(); }
    void alarm1() override { vspeed = 0; }
    void draw() override;
};

// A bonus. In the kitchen it gives 2 points, unless points have just been lost.
struct obj_chefs_100pts : Object<obj_chefs_100pts> {
    void create() override;
    void alarm0() override { vspeed = 0; }
    void alarm1() override { destroy(); }
    void alarm3() override;
    void step() override;
};

struct obj_chefs_jumpcatchtxt : Object<obj_chefs_jumpcatchtxt> {
    void create() override;
    void alarm0() override { destroy(); }
    void alarm1() override { speed = 0; }
};

struct obj_chefs_foodnotice : Object<obj_chefs_foodnotice> {
    void create() override;
    void alarm0() override { destroy(); }
};

struct obj_chefs_vfx : Object<obj_chefs_vfx> {
    bool die_animend = false, white = false;
    FIELDS(die_animend, white)

    obj_chefs_vfx() { xscale = yscale = 2; }
    void alarm0() override { destroy(); }
    void animation_end() override;
    void draw() override;
};
Ref<obj_chefs_vfx> flash(const Instance&);  // a white copy for one frame

// A coin for each point of a payment. The point counts when the coin disappears.
struct obj_chefs_coinvfx : Object<obj_chefs_coinvfx> {
    bool goto_score = false;
    FIELDS(goto_score)

    void create() override;
    void alarm0() override;
    void step() override;
    void destroyed() override;
};
