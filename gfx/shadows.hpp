// Shadows of figures on the ground. They fall to the lower right, because the light comes from the upper left.
#pragma once

#include "engine/engine.hpp"

void draw_shadow(double left, double right, double feet);  // in the state's colour and alpha
void draw_standing_shadow(double middle, double width, double feet, double alpha);
void draw_shadow_of(const Instance&);  // draws nothing for a figure that lies or is curled up in a jump
bool room_has_shadows();               // in the dark world, and outside by day
