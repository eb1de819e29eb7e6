// POINTs that somebody finds: they are counted, and a "+1" rises from there.
#pragma once

#include "engine/object.hpp"

Ref<> find_points(double x, double y, int points);
