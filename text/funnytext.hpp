// Animated words within a text: pictures, most of them with a sound.
//
//     scr_funnytext_init(0, 0, -8, spr_funnytext_prizes);
//     msgsetloc(0, "* You can win amazing \\O0 !/%", "host_prizes");
#pragma once

#include "engine/object.hpp"

void scr_funnytext_init(int slot, double dx, double dy, Sprite);
Sound scr_funnytext_get_sound(Sprite);  // empty for a word without a sound

struct obj_funnytext : Object<obj_funnytext> {
    int timer = 0;
    FIELDS(timer)

    void step() override;
    void draw() override;
};
