// Finds a free cell on the shown screen, where a figure can land or appear.
//
//     free_cell({1, 1, 10, 6}, 50)          one of these cells by chance, 50 pixels or more away from Rova's piece
//     free_cell({0, 2, 10, 4}, 0, 30)       ... at most 30
//
// Cells with a wall are never free. If no cell is left, the result is empty, and callers go on without the figure.
#pragma once

#include <functional>
#include <optional>

#include "engine/draw.hpp"

struct CellArea {
    int left, top, right, bottom;  // columns and rows, all inclusive
};
std::optional<draw::Point> free_cell(const CellArea&, double nearest = 0, double farthest = HUGE_VAL,
                                     const std::function<bool(double x, double y)>& is_taken = {});  // its upper left corner
