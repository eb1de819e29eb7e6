// Gives POINTs to the player, and shows their number, which rises from this position.
#pragma once

#include "engine/object.hpp"

Ref<> give_points(double x, double y, int points);
