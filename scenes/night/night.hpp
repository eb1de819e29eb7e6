// The town after midnight: a blue sheet over what is clear evening in the pictures, and black smoke from where a fountain stands.
#pragma once

#include <vector>

#include "core/layers.hpp"
#include "engine/object.hpp"
#include "pictures/night.hpp"

void fall_of_night(double light_x, double light_y, Sprite light = spr_moon_pool);  // where the moon lies on the ground

// It rises from a strip of the room, as one body, and drifts off in the wind.
struct obj_rising_smoke : Object<obj_rising_smoke> {
    double right = 0;     // the strip's other end
    bool goes_on = true;  // false: what is in the air drifts off
    FIELDS(right, goes_on)

    obj_rising_smoke() { depth = layer::flying - 200000; }
    void step() override;
    void draw() override;

private:
    struct Puff {
        double aside, size;  // -1 to 1: where in the strip it began
        int frame;
        double age = 0;
    };
    std::vector<Puff> puffs;
    int timer = 0;
};
