// The town at night: a transparent blue layer over the evening's pictures, and black smoke from a dark fountain.
#pragma once

#include <vector>

#include "core/layers.hpp"
#include "engine/object.hpp"
#include "pictures/night.hpp"

void fall_of_night(double light_x, double light_y, Sprite light = spr_moon_pool);  // position of the moonlight on the ground

// Smoke that rises from a strip of the room and drifts off in the wind.
struct obj_rising_smoke : Object<obj_rising_smoke> {
    double right = 0;     // x of the strip's right end
    bool goes_on = true;  // false: no new smoke; the rest drifts off
    FIELDS(right, goes_on)

    obj_rising_smoke() { depth = layer::flying - 200000; }
    void step() override;
    void draw() override;

private:
    struct Puff {
        double aside, size;  // -1 to 1: where in the strip it began; scale
        int frame;
        double age = 0;
    };
    std::vector<Puff> puffs;
    int timer = 0;
};
