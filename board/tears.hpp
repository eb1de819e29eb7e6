// Two tears at once, to the right and to the left. Where they end, something may be waiting for water.
#pragma once

#include "engine/engine.hpp"

void shed_tears(const Instance& who, draw::Point right, draw::Point left);  // from the figure's corner
