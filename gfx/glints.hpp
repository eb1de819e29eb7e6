// A small glint that marks something to interact with.
#pragma once

#include "core/numbers.hpp"
#include "pictures/effects.hpp"

inline void draw_glint(double x, double y, int timer) {
    draw::sprite(spr_5x5shine, 1 + timer / 8 % 2, x, y, {2, 2, 0, colour::white, clamp01(1.5 + std::sin(timer / 30.0))});
}
