// The party's actors in the kitchen, dressed and placed as in the game (minigames/chef).
#pragma once

#include "core/layers.hpp"
#include "cutscene/verbs.hpp"
#include "pictures/chef.hpp"
#include "pictures/heroes.hpp"

// A negative number in the cast means that this member is absent. That cook is skipped, so any
// part of the party can be placed.
inline void c_stand_at_the_stoves(const Cast& cast) {
    constexpr double depth = layer::foreground - 10;
    struct Cook {
        int who;
        double x, y;
        Sprite picture;
    };
    for (const Cook& cook :
         {Cook{cast.rova, 320, 280, spr_rova_chef}, {cast.daroz, 140, 200, spr_daroz_chef_doubleres}, {cast.duzazi, 540, 200, spr_chefs_duzazi}}) {
        if (cook.who < 0) continue;
        c_sel(cook.who);
        // The automatic settings are switched off first, so that they don't replace the picture
        // and depth set below.
        c_autowalk(false);
        c_autofacing(false);
        c_autodepth(false);
        c_depth(depth);
        c_sprite(cook.picture);
        c_imagespeed(0.1);
        c_setxy(cook.x, cook.y);
    }
}
