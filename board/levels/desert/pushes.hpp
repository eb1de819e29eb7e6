// Counts the pushes that a block needs to reach its plate, so that the host can tell whether it gets closer.
//
//     using namespace pushes;
//     const Floor floor;
//     if (pushes_between(floor, cell_at(block), cell_at(plate)) == never) ...     it is wedged
#pragma once

#include "board/cells.hpp"

namespace pushes {

struct Cell {
    int column, row;
    bool operator==(const Cell&) const = default;
};
Cell cell_at(const Instance&);
Cell next(Cell, int way, int steps = 1);  // facing::

// The cells that are free for a block, or for the piece that pushes it. Other blocks that can still move don't count as obstacles, except for `stays`.
struct Floor {
    bool open[board::columns][board::rows] = {};

    explicit Floor(const Instance* stays = nullptr);
    bool is_open(Cell) const;
};

inline constexpr int never = 99;
int pushes_between(const Floor&, Cell start, Cell goal);

}  // namespace pushes
