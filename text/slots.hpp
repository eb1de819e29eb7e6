// Sounds, pictures and objects that a message can name by a digit. Scenes fill them before a talk.
#pragma once

#include <array>

#include "engine/object.hpp"

struct obj_writer;

namespace global {
extern std::array<Sound, 10> writersnd;    // "\S0"
extern std::array<Sprite, 10> writerimg;   // "\I0", "\m0", "\O0"
extern std::array<double, 10> writerobjx, writerobjy;  // off the pen
extern std::array<double, 10> writerobjsettinga, writerobjsettingb;
}  // namespace global

// A word shown as a moving picture with a sound of its own, within a line of text.
struct obj_funnytext : Object<obj_funnytext> {
    double settinga = 0, settingb = 0;
    int timer = 0;
    FIELDS(settinga, settingb, timer)
    void step() override;
    void draw() override;
};
void scr_funnytext_init(int slot, double dx, double dy, Sprite, double settinga = 0, double settingb = 0);
Sound scr_funnytext_get_sound(Sprite);

// Mini faces of two choirs, for "\m1" to "\m3".
void scr_miniface_init_sweet();
void scr_miniface_init_clover();
