// What stands on the ground throws a short shadow to the lower right: the light comes from the upper left.
#pragma once

#include "engine/engine.hpp"

void draw_shadow(double left, double right, double feet);  // in the state's colour and alpha
void draw_standing_shadow(double middle, double width, double feet, double alpha);
void draw_shadow_of(const Instance&);  // of a figure that stands upright; who lies, has none
bool falls_shadow();                   // in this room: in the dark world, and outside by day
