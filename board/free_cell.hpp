// Where on the shown screen somebody can land, or appear.
//
//     free_cell({1, 1, 10, 6}, 50)          one of these cells by chance, 50 pixels or more away from Rova's piece
//     free_cell({0, 2, 10, 4}, 0, 30)       ... at most 30
//
// Cells with a wall are never free. None is left: nothing comes, and the caller goes on without it.
#pragma once

#include <functional>
#include <optional>

#include "engine/draw.hpp"

struct CellArea {
    int left, top, right, bottom;  // the last ones belong to it
};
std::optional<draw::Point> free_cell(const CellArea&, double nearest = 0, double farthest = HUGE_VAL,
                                     const std::function<bool(double x, double y)>& is_taken = {});  // its upper left corner
