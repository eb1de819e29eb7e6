// The three heroes, struck down in the snow. They lie a little below the place where they stood, so that none hangs over the ridge, and
// each can get up without overlapping the next one.
#pragma once

#include "engine/engine.hpp"

struct Fallen {
    Sprite picture;
    double below;  // pixels
};
extern const Fallen rova_fallen, daroz_fallen, duzazi_fallen;

void c_gets_up(const Fallen&, Sprite picture);  // the selected actor gets up; the lower edge of its picture stays in place
void darken_snow_below_heroes();                // for each hero that lies there
