// Jolts a figure: it swings about its place, less and less. The whole screen is shaken by gfx/shake.hpp.
#pragma once

#include "engine/object.hpp"

// -1: as usual in this world. Of the amount, `reduction` pixels are lost each time.
void scr_shakeobj(Ref<>, double amount = -1, double reduction = -1);  // sideways
void scr_shakeobj_ext(Ref<>, double x_amount = -1, double y_amount = -1, double reduction = -1, int frames_apart = 1);
void scr_minishakeobj(Ref<>);
bool is_shaken(Ref<>);  // then it doesn't go anywhere, though it moves
