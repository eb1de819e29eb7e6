#pragma once

#include "engine/object.hpp"

Handle spear_boss(double x, double y);  // a yellow monster's spawner with type=1
