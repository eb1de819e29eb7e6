// Rectangles that look the same everywhere: on the PlayStations, shapes lack their last column and row.
#pragma once

#include "core/platform.hpp"
#include "engine/draw.hpp"

// Uses the state's colour. Corners in any order, last pixels included.
void ossafe_fill_rectangle(double x1, double y1, double x2, double y2, bool outline = false);
