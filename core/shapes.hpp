// Filled boxes. The PlayStations' own shapes miss their last column and row; these don't.
#pragma once

#include "core/platform.hpp"
#include "engine/draw.hpp"

// In the drawing colour; corners in any order, the last pixels included.
void ossafe_fill_rectangle(double x1, double y1, double x2, double y2, bool outline = false);
