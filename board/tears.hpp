// Sheds two tears at once, to the right and to the left. Things that need water react where the tears end.
#pragma once

#include "engine/engine.hpp"

void shed_tears(const Instance& who, draw::Point right, draw::Point left);  // relative to the figure's corner
