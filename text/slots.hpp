// Sounds and pictures that a message names by a digit. Scenes fill them before a talk.
#pragma once

#include <array>

#include "engine/sound.hpp"
#include "engine/types.hpp"

namespace global {
extern std::array<Sound, 10> writersnd;                // "\S0" plays it, once per message
extern std::array<Sprite, 10> writerimg;               // "\I0" shows it behind the text, "\m0" as a mini face, "\O0" as a word
extern std::array<double, 10> writerobjx, writerobjy;  // offset of the word
}  // namespace global

// Mini faces of two choirs, for "\m1" to "\m3".
void scr_miniface_init_sweet();
void scr_miniface_init_clover();
