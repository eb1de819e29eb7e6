// Beams of light that turn behind a prize. `length` 0 lets them grow anew; unseen they stand still.
#pragma once

#include "engine/object.hpp"

struct obj_prize_shine : Object<obj_prize_shine> {
    double length = 0, max_length = 100;  // pixels
    double angleA = 0, angleB = 45;
    FIELDS(length, max_length, angleA, angleB)

    void draw() override;
};
