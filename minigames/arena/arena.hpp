// The arena: a giant among toy houses. So far it has its houses and what becomes of them, but nobody who fights in it.
//
//   house.hpp    they rise, are struck, fall and close        sparks.hpp   repairs, blows, a ball on a long rope
//   words.hpp    "PERFECT CHAIN +50"
#pragma once

#include "engine/engine.hpp"

struct obj_zidoduduru_gamecontroller : Object<obj_zidoduduru_gamecontroller> {
    int mode = 0;  // 0: the whole game; 5, 6: ten seconds of houses; -1: the time is out
    double xorig = 0, width = 1280;
    int time_counter = 0;   // frames of the running time unit
    bool gameover = false;  // everything stands still
    double score = 0;
    int perfect_counter = -1;  // houses that still have to fall for a perfect chain
    int perfect_timer = 0;     // frames in which the next one must: -1 it waits for the first, 0 the chain is broken
    FIELDS(mode, xorig, width, gameover, score, perfect_counter, perfect_timer)

    void step() override {
        if (perfect_timer > 0) perfect_timer--;
    }
    void draw() override {}

    void begin_chain(int houses) { perfect_counter = houses, perfect_timer = -1; }
    bool falls();  // a house does: was it the last one of a perfect chain?
    bool houses_can_be_struck() const { return mode == 5 || mode == 6 || alarm[0] > 1; }
};
inline bool arena_is_over() { return the<obj_zidoduduru_gamecontroller>()->gameover; }

// What the party protects.
struct obj_zidoduduru_statue : Object<obj_zidoduduru_statue> {
    double maxhp = 200, hp = 200;
    int healflash = 0;
    FIELDS(maxhp, hp, healflash)

    virtual void take_hit(int /*direction*/, double damage, double /*knockback*/) { hp = std::max(0.0, hp - damage); }
};
