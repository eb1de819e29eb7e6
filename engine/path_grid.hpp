// Pathfinding around obstacles, on a grid of free and blocked cells.
//
//     grid.block_under<obj_wall>();
//     follow(grid.way({x, y}, {gate->x, gate->y}), 4);
#pragma once

#include "object.hpp"
#include "room.hpp"

class PathGrid {
public:
    PathGrid() = default;
    PathGrid(double width, double height, int cell_size = 32);  // in pixels, rounded down to whole cells

    bool is_free(int column, int row) const;  // false outside the grid
    void block(int column, int row) { set(column, row, false); }
    void clear(int column, int row) { set(column, row, true); }
    // Blocks the cells whose top left corner lies in an instance of the type.
    template <class T>
    void block_under() {
        block_under(type_of<T>());
    }
    void block_under(Type&);

    // The shortest path through the centres of free cells, with few turns. Without points if there is none. The start may lie in a blocked cell, because
    // a figure can stand at its edge.
    Path way(draw::Point from, draw::Point to, bool diagonally = false) const;

private:
    bool has(int column, int row) const;
    void set(int column, int row, bool free);

    int columns = 0, rows = 0, cell_size = 32;
    std::vector<bool> free;
};
