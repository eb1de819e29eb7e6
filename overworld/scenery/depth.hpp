// More ways to set a figure's depth.
#pragma once

#include "core/depth.hpp"
#include "core/layers.hpp"

void scr_depth_alt(Ref<>);  // by its feet, for pictures whose origin isn't at the top
void scr_depth_ext_alt(Ref<>, double base = layer::behind_everybody, double factor = 10);
