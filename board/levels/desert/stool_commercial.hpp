// A commercial for a plush Duzazi, in case the player doesn't push him. It ends by itself, or by cancel.
#pragma once

#include "engine/engine.hpp"

struct obj_gameshow_duzazistoolcommercial : Object<obj_gameshow_duzazistoolcommercial> {
    int timer = 0;
    double plush_alpha = 0, text_alpha = 0;
    FIELDS(timer, plush_alpha, text_alpha)

    obj_gameshow_duzazistoolcommercial();
    void draw() override;
    void clean_up() override;

private:
    void play();
    void skip_waits();
    void leave();
    Sound song;
    double light = 0;  // of the stars
    bool leaves = false;
};
