// Screen shake: the view jumps around its position, less and less, and returns to it.
//
//     scr_shakescreen();                        4 pixels, for four frames
//     const Ref<obj_shake> shake = scr_shakescreen();
//     if (shake) shake->shakex = 10;            null if another shake is running
#pragma once

#include "engine/engine.hpp"

struct obj_shake : Object<obj_shake> {
    double shakex = 4, shakey = 4;  // pixels of the next jump
    int shakespeed = 1;             // frames between two jumps
    double shakesign = 1;           // sign of the next jump; above 1, also a factor for all jumps but the first
    bool permashake = false;        // doesn't decrease: runs until it is destroyed
    FIELDS(shakex, shakey, shakespeed, shakesign, permashake)

    void create() override;
    void step() override;
    void alarm0() override;
    void destroyed() override;

private:
    bool begun = false;
    draw::Point unshaken_view;  // the view's position without the shake
    void jump(double side);
};

Ref<obj_shake> scr_shakescreen();

// Returns the offset of the next jump, so that a picture at a fixed place of the screen can shake, too. 0, 0: there is no shake.
draw::Point shake_offset();
