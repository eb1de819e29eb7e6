#pragma once

#include "engine/object.hpp"

Handle spear_boss(double x, double y);  // made by a yellow monster's spawner that has type=1
