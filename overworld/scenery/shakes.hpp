// Shakes a figure around its place, less and less. gfx/shake.hpp shakes the whole screen.
#pragma once

#include "engine/object.hpp"

// Amounts are in pixels. At each jolt they shrink by `reduction`. -1: the default of the current world.
void scr_shakeobj(Ref<>, double amount = -1, double reduction = -1);  // sideways
void scr_shakeobj_ext(Ref<>, double x_amount = -1, double y_amount = -1, double reduction = -1, int frames_apart = 1);
void scr_minishakeobj(Ref<>);
bool is_shaken(Ref<>);  // true: its motion is a shake, not a walk
