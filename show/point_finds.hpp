// POINTs that the player finds. Their number rises from this position.
#pragma once

#include "engine/object.hpp"

Ref<> give_points(double x, double y, int points);  // they also count as earned in this round
Ref<> show_points(double x, double y, int points);  // only shows them
