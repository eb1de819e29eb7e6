#include "scenes/night/night.hpp"

#include "core/timed.hpp"
#include "pictures/night.hpp"
#include "scenes/cover.hpp"

constexpr Colour night_blue = rgb(0, 0, 64);
constexpr double night_depth = 1000, night_alpha = 0.6;
constexpr int puff_every = 2, puff_lives = 60, puff_grows = 10;  // frames

void fall_of_night() { cover(night_blue, night_depth, night_alpha); }

void obj_rising_smoke::step() {
    if (timer++ % puff_every != 0) return;
    const Ref<obj_marker> puff = scr_marker(x + chance::below(right - x), y, spr_black_puff);
    puff->colour = colour::black;
    puff->depth = puff_depth;
    puff->gravity = -0.2;
    puff->friction = 0.1;
    puff->hspeed = chance::between(-3, 3);
    const double size = 0.3 + chance::below(0.5);
    for (double Instance::*scale : {&Instance::xscale, &Instance::yscale}) scr_lerpvar(puff, scale, 0, size, puff_grows, ease::quad, ease::out);
    scr_lerpvar(puff, &Instance::alpha, 8, 0, puff_lives);
    scr_doom(puff, puff_lives);
}
