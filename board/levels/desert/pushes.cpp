/*
 * Turns the solids of a board screen into a grid of free cells and searches it breadth first for
 * the fewest pushes that bring a block from one cell to another. A Floor looks at the walls once,
 * while it is constructed, so one made before something moved still shows the old state. The
 * search doesn't test whether the pusher can walk round to the side it needs, so its answer is a
 * lower bound.
 */
#include "board/levels/desert/pushes.hpp"

#include <queue>

#include "board/props/block.hpp"

namespace pushes {

Cell cell_at(const Instance& it) {
    return {static_cast<int>(std::lround((it.x - board_tilex(0)) / board::cell)), static_cast<int>(std::lround((it.y - board_tiley(0)) / board::cell))};
}
Cell next(Cell at, int way, int steps) {
    const auto [columns, rows] = board::ahead(way, steps);
    return {at.column + static_cast<int>(columns), at.row + static_cast<int>(rows)};
}

Floor::Floor(const Instance* stays) {
    for (int column = 1; column < board::columns - 1; column++)
        for (int row = 1; row < board::rows - 1; row++) open[column][row] = true;
    for (const obj_board_solid& wall : each<obj_board_solid>()) {
        if (const auto* block = dynamic_cast<const obj_pushableblock_board*>(&wall); block && block->con != obj_pushableblock_board::locked && block != stays)
            continue;
        const Instance::Box box = wall.box();
        for (int column = 0; column < board::columns; column++)
            for (int row = 0; row < board::rows; row++) {
                const double x = board_tilex(column) + board::cell / 2.0, y = board_tiley(row) + board::cell / 2.0;
                // Only a cell whose centre lies strictly inside the box is closed; a wall that
                // merely touches or overlaps its edge leaves it open.
                if (x > box.left && x < box.right && y > box.top && y < box.bottom) open[column][row] = false;
            }
    }
}
bool Floor::is_open(Cell at) const { return at.column >= 0 && at.column < board::columns && at.row >= 0 && at.row < board::rows && open[at.column][at.row]; }

int pushes_between(const Floor& floor, Cell start, Cell goal) {
    int distance[board::columns][board::rows];
    std::fill(&distance[0][0], &distance[0][0] + board::columns * board::rows, never);
    std::queue<Cell> reached;
    // `start` is used as an index without a test, so it must lie on the grid.
    distance[start.column][start.row] = 0;
    for (reached.push(start); !reached.empty(); reached.pop()) {
        const Cell at = reached.front();
        if (at == goal) return distance[at.column][at.row];
        for (int way = 0; way < 4; way++) {
            const Cell to = next(at, way);
            // A push from column 4 to column 5 needs 5 free for the block and 3 free for the piece
            // behind it. A distance other than `never` means that the cell was reached before, in
            // no more pushes.
            if (!floor.is_open(to) || !floor.is_open(next(at, way, -1)) || distance[to.column][to.row] != never) continue;
            distance[to.column][to.row] = distance[at.column][at.row] + 1;
            reached.push(to);
        }
    }
    return never;
}

}  // namespace pushes
