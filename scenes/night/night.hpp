// The town after midnight: a blue sheet over what is clear evening in the pictures, and black smoke from where a fountain stands.
#pragma once

#include "core/layers.hpp"
#include "engine/object.hpp"
#include "pictures/night.hpp"

void fall_of_night(double light_x, double light_y, Sprite light = spr_moon_pool);  // where the moon lies on the ground

// Puffs rise from a strip of the room until it is destroyed.
struct obj_rising_smoke : Object<obj_rising_smoke> {
    double right = 0;  // the strip's other end
    double puff_depth = layer::flying - 200000;
    FIELDS(right, puff_depth)

    void step() override;

private:
    int timer = 0;
};
