// Shock waves and streaks of light around a roar. They do no damage.
#pragma once

#include "engine/engine.hpp"

struct obj_knight_shock : Object<obj_knight_shock> {
    int appears_in = 0;  // frames until it appears
    void draw() override;

private:
    double radius = 0;
};
void shock_rings(double x, double y, double depth);                      // eight rings, one every other frame
void suck_in(double far, double x, double y, int frames, double depth);  // a streak of light from a random direction
