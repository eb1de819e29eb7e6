// The host as a part of the scenery. These objects need no control once they are placed.
#pragma once

#include "engine/object.hpp"

// The laughing host: his arms circle beside a body that breathes.
struct obj_darud_shimmyarms : Object<obj_darud_shimmyarms> {
    double rate = 2;  // frames per radian
    int timer = 0;
    FIELDS(rate, timer)

    void draw() override;
};

// An inflatable host.
struct obj_ch3_gameshow_darud : Object<obj_ch3_gameshow_darud> {
    int siner = 0;
    FIELDS(siner)

    obj_ch3_gameshow_darud();
    void create() override;
    void step() override;
};

// A neon sign after midnight. It is invisible itself, and only its afterimages can be seen.
struct obj_ch3_latenitesign : Object<obj_ch3_latenitesign> {
    enum { flashing, dancing };  // dancing: a row of small hosts
    int mode = flashing;
    int timer = 0, count = 0;
    FIELDS(mode, timer, count)

    obj_ch3_latenitesign();
    void step() override;

private:
    void flash();
    void dance();
};
