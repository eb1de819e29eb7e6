// Fades of the whole screen.
#pragma once

#include "engine/object.hpp"

// Covers the room in its colour; every frame its opacity changes by `fadespeed`.
struct obj_screenfade : Object<obj_screenfade> {
    double fadespeed = 0.08;
    int fadein = 0;  // 1: destroyed once it is transparent
    FIELDS(fadespeed, fadein)

    obj_screenfade();
    void draw() override;
};
struct obj_fadeout : Object<obj_fadeout, obj_screenfade> {};
struct obj_fadein : Object<obj_fadein, obj_screenfade> {
    obj_fadein();
};
// Continues in the next room.
struct obj_persistentfadein : Object<obj_persistentfadein, obj_screenfade> {
    obj_persistentfadein();
};

Ref<obj_fadeout> scr_fadeout(double frames);  // black after that many frames
Ref<obj_fadein> scr_fadein(double frames);
