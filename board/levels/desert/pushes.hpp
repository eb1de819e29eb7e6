// How often a block must be pushed until it lies where it should: the party is told whether it comes closer.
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

// Where a block can lie, and who pushes it can stand. Blocks that still move aren't in the way for good; those that `stay` are.
struct Floor {
    bool open[board::columns][board::rows] = {};

    explicit Floor(const Instance* stays = nullptr);
    bool is_open(Cell) const;
};

inline constexpr int never = 99;
int pushes_between(const Floor&, Cell start, Cell goal);

}  // namespace pushes
