// Beams of light that rotate behind a prize. Set `length` to 0 to make them grow again. They only move while they are visible.
#pragma once

#include "engine/object.hpp"

struct obj_prize_shine : Object<obj_prize_shine> {
    double length = 0, max_length = 100;  // pixels
    double angleA = 0, angleB = 45;
    FIELDS(length, max_length, angleA, angleB)

    void draw() override;
};
