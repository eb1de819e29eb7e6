// The screen shakes: the view jumps to and fro about where it stood, less and less, and rests there again.
//
//     scr_shakescreen();                        4 pixels, for four frames
//     const Ref<obj_shake> shake = scr_shakescreen();
//     if (shake) shake->shakex = 10;            while one runs, another isn't begun
#pragma once

#include "engine/engine.hpp"

struct obj_shake : Object<obj_shake> {
    double shakex = 4, shakey = 4;  // pixels of the next jump
    int shakespeed = 1;             // frames between two jumps
    double shakesign = 1;           // the side of the next jump; above 1 it makes all but the first wider
    bool permashake = false;        // until somebody destroys it
    FIELDS(shakex, shakey, shakespeed, shakesign, permashake)

    void create() override;
    void step() override;
    void alarm0() override;
    void destroyed() override;

private:
    bool begun = false;
    draw::Point rest;  // of the view
    void jump(double side);
};

Ref<obj_shake> scr_shakescreen();

// For what is drawn at a fixed place of the screen and shakes along: 0, 0 while nothing shakes.
draw::Point shake_offset();
