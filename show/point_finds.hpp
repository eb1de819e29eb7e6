// Gives POINTs to the player, and shows a "+1" that rises at this place.
#pragma once

#include "engine/object.hpp"

Ref<> give_points(double x, double y, int points);
