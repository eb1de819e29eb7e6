// Tests paths through small maps: # is a wall, a the start, b the end, * the expected path.
#include <doctest/doctest.h>

#include "engine/path_grid.hpp"
#include "tests/frame.hpp"

namespace {

// As large as one cell, so a wall placed at a cell's corner covers that cell and no other.
struct obj_wall : Object<obj_wall> {
    obj_wall() { sprite = Sprite("spr_test2"); }  // 10 x 10
};

constexpr int cell = 10;

}  // namespace

TEST_CASE("the shortest way leads around walls, with few turns") {
    const struct {
        std::string what;
        // Whether slanted steps are allowed. From corner to corner of a 3 x 3 map they take two
        // steps of 1.41 cells each, 2.83 in all, instead of 4.
        bool diagonally;
        std::vector<std::string> map;
    } cases[] = {
        {"around a wall",
         false,
         {"a#b.",  //
          "*#*.",  //
          "***."}},
        {"one turn is enough",
         false,
         {"a***",  //
          "...*",  //
          "...b"}},
        {"slanted steps are shorter",
         true,
         {"a..",  //
          ".*.",  //
          "..b"}},
        {"but cut no corner",
         true,
         {"a#..",  //
          "**..",  //
          "..b."}},
        {"two slanted steps are longer than two straight ones",
         true,
         {"....",  //
          "a**b",  //
          "...."}},
        {"no way through",
         false,
         {"a.#b",  //
          "..##",  //
          "...."}},
        {"not even between two corners",
         true,
         {"a#",  //
          "#b"}},
    };
    for (const auto& [what, diagonally, map] : cases) {
        CAPTURE(what);
        const TestWorld world;
        // The first row gives the width, so all rows of a map must be equally long.
        PathGrid grid(static_cast<double>(map[0].size()) * cell, static_cast<double>(map.size()) * cell, cell);
        draw::Point from, to;
        std::vector<std::string> walked = map;
        for (std::size_t row = 0; row < map.size(); row++)
            for (std::size_t column = 0; column < map[row].size(); column++) {
                const double x = static_cast<double>(column) * cell, y = static_cast<double>(row) * cell;
                if (map[row][column] == '#') make<obj_wall>(x, y);
                // The start and end lie off the middle of their cells, so that the checks below
                // notice if a way begins or ends at a cell's centre instead.
                if (map[row][column] == 'a') from = {x + 1, y + 2};
                if (map[row][column] == 'b') to = {x + 8, y + 9};
                // `walked` begins as the map without its stars. The way then puts in its own, and
                // the two maps are equal only if it visits exactly the expected cells.
                if (map[row][column] == '*') walked[row][column] = '.';
            }
        grid.block_under<obj_wall>();
        const Path way = grid.way(from, to, diagonally);
        // Skips both ends, which are a and b. Writing i + 1 on the left keeps an empty way from
        // wrapping size() - 1 around. A point at (15, 25) marks row 2, column 1.
        for (std::size_t i = 1; i + 1 < way.points.size(); i++)
            walked[static_cast<std::size_t>(way.points[i].y / cell)][static_cast<std::size_t>(way.points[i].x / cell)] = '*';
        CHECK(walked == map);
        // An empty way means there is none, and front() and back() need at least one point.
        if (way.points.empty()) continue;
        CHECK(same(way.points.front().x, from.x));  // exactly the given points
        CHECK(same(way.points.back().y, to.y));
    }
}

TEST_CASE("there is no way into walls or out of the room") {
    PathGrid grid(64, 64);
    // The two ends and one cell between them. Within a cell, the ends alone remain.
    CHECK(grid.way({16, 16}, {48, 48}).points.size() == 3);
    CHECK(grid.way({16, 16}, {20, 20}).points.size() == 2);  // within a cell
    CHECK(grid.way({16, 16}, {80, 16}).points.empty());
    CHECK(grid.way({-1, 16}, {16, 16}).points.empty());
    // Cells are counted from 0, so this one contains both (48, 48) and (33, 33).
    grid.block(1, 1);
    CHECK(grid.way({16, 16}, {48, 48}).points.empty());
    CHECK(grid.way({33, 33}, {16, 48}).points.size() == 2);  // but out of one, to the next cell
    grid.clear(1, 1);
    CHECK(!grid.way({16, 16}, {48, 48}).points.empty());
}
