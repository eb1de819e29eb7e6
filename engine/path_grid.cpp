/*
 * Keeps a grid of free and blocked cells and finds shortest ways through it. Blocking tests one
 * point per cell against a type's instances, and the result stays until a cell is set again, so
 * later movement of those instances doesn't show. A search leaves the grid unchanged: it spreads
 * distances from the end until the start is reached, then walks from the start along falling
 * distances. Both halves use the same step rule, so the walk can retrace what the search found.
 */
#include "path_grid.hpp"

#include <climits>
#include <queue>

#include "collide.hpp"

namespace {

struct Step {
    int columns, rows, length;
};
constexpr int straight = 70, slanted = 99;  // lengths in the ratio 1 : sqrt(2), as integers to compare exactly
// The four straight steps come first, because a search without diagonals takes just the first four
// entries.
constexpr Step steps[] = {{1, 0, straight}, {0, 1, straight}, {-1, 0, straight}, {0, -1, straight},
                          {1, 1, slanted},  {-1, 1, slanted}, {-1, -1, slanted}, {1, -1, slanted}};

}  // namespace

// At 32 pixels a cell, a width of 650 gives 20 columns, and the last 10 pixels belong to no cell.
PathGrid::PathGrid(double width, double height, int cell_size)
    : columns(static_cast<int>(width) / cell_size),
      rows(static_cast<int>(height) / cell_size),
      cell_size(cell_size),
      free(static_cast<std::size_t>(columns * rows), true) {}

bool PathGrid::has(int column, int row) const { return column >= 0 && column < columns && row >= 0 && row < rows; }

bool PathGrid::is_free(int column, int row) const { return has(column, row) && free[static_cast<std::size_t>(row * columns + column)]; }

void PathGrid::set(int column, int row, bool to) {
    if (has(column, row)) free[static_cast<std::size_t>(row * columns + column)] = to;
}

void PathGrid::block_under(Type& type) {
    for (int row = 0; row < rows; row++)
        for (int column = 0; column < columns; column++) {
            const double x = column * cell_size, y = row * cell_size;
            if (detail::first_hit(type, {detail::Query::point, x, y, x, y}) != Handle()) block(column, row);
        }
}

Path PathGrid::way(draw::Point from, draw::Point to, bool diagonally) const {
    struct Cell {
        int column, row;
        bool operator==(const Cell&) const = default;
    };
    // Rounds down rather than towards zero: x = -5 gives column -1, outside the grid, where a
    // plain cast would give column 0.
    const auto cell_of = [&](draw::Point at) { return Cell{static_cast<int>(std::floor(at.x / cell_size)), static_cast<int>(std::floor(at.y / cell_size))}; };
    const Cell start = cell_of(from), end = cell_of(to);
    if (!has(start.column, start.row) || !is_free(end.column, end.row)) return {};
    const auto is_open = [&](int column, int row) { return is_free(column, row) || Cell{column, row} == start; };
    const auto leads_on = [&](Cell at, const Step& step) {  // a diagonal step must not cut a corner
        return is_open(at.column + step.columns, at.row + step.rows) && is_open(at.column + step.columns, at.row) && is_open(at.column, at.row + step.rows);
    };
    const std::span<const Step> allowed(steps, diagonally ? 8 : 4);

    // Dijkstra's algorithm from the end: the distance of each cell, until the start is reached.
    constexpr int unreached = INT_MAX / 2;  // leaves room to add a step without overflow
    std::vector<int> lengths(free.size(), unreached);
    const auto length = [&](Cell at) -> int& { return lengths[static_cast<std::size_t>(at.row * columns + at.column)]; };
    const auto farther = [](const std::pair<int, Cell>& a, const std::pair<int, Cell>& b) { return a.first > b.first; };
    std::priority_queue<std::pair<int, Cell>, std::vector<std::pair<int, Cell>>, decltype(farther)> open(farther);
    open.emplace(length(end) = 0, end);
    // The start's distance is final once it is on top, and so are those of the nearer cells that
    // the walk below visits.
    while (!open.empty() && open.top().second != start) {
        const auto [far, at] = open.top();
        open.pop();
        // A cell is queued again when a shorter way to it turns up; this drops the older, longer
        // entry.
        if (far > length(at)) continue;
        for (const Step& step : allowed) {
            const Cell next{at.column + step.columns, at.row + step.rows};
            if (leads_on(at, step) && far + step.length < length(next)) open.emplace(length(next) = far + step.length, next);
        }
    }
    if (open.empty()) return {};

    // Follows decreasing distances from the start, and turns only where going straight would be a detour.
    Path path;
    path.points.push_back(from);
    Step last = steps[0];
    for (Cell at = start; at != end;) {
        const auto is_nearer = [&](const Step& step) {
            return leads_on(at, step) && length({at.column + step.columns, at.row + step.rows}) + step.length == length(at);
        };
        // Some step fits here, since a reached cell got its distance from a neighbour by such a
        // step.
        if (!is_nearer(last)) last = *std::find_if(allowed.begin(), allowed.end(), is_nearer);
        at = {at.column + last.columns, at.row + last.rows};
        // The end cell's centre is left out, as the exact target follows. If start and end share a
        // cell, the path is just the two given points.
        if (at != end) path.points.push_back({(at.column + 0.5) * cell_size, (at.row + 0.5) * cell_size});
    }
    path.points.push_back(to);
    return path;
}
