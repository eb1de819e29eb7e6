// The host as a part of the scenery: he laughs, he breathes, he is a neon sign. They are placed and left alone.
#pragma once

#include "engine/object.hpp"

// Two arms circle beside a body that breathes.
struct obj_darud_shimmyarms : Object<obj_darud_shimmyarms> {
    double rate = 2;  // frames a radian
    int timer = 0;
    FIELDS(rate, timer)

    void draw() override;
};

// Rubber, and air.
struct obj_ch3_gameshow_darud : Object<obj_ch3_gameshow_darud> {
    int siner = 0;
    FIELDS(siner)

    obj_ch3_gameshow_darud();
    void create() override;
    void step() override;
};

// A sign after midnight: only what it leaves behind can be seen.
struct obj_ch3_latenitesign : Object<obj_ch3_latenitesign> {
    enum { flashing, dancing };  // a row of small hosts
    int mode = flashing;
    int timer = 0, count = 0;
    FIELDS(mode, timer, count)

    obj_ch3_latenitesign();
    void step() override;

private:
    void flash();
    void dance();
};
