// Plans refer to tiles by name, maps by number.
#pragma once

#include <fmt/format.h>

#include <map>
#include <nlohmann/json.hpp>
#include <set>
#include <stdexcept>

#include "files.hpp"

namespace resc {

// The tiles of a set (NAME.tsj) by name; a piece of several cells has a number for each.
class TileNames {
public:
    // A tile's type is a name, followed in a larger piece by its column and row, which the key
    // turns round to row, column. With first 1001, the type "couch 1,0" with id 5 is stored as
    // cells["couch"][{0, 1}] = 1006. A type without a place counts as 0,0.
    TileNames(const std::string& set, int first) {
        const nlohmann::json tiles = nlohmann::json::parse(set);
        cell = tiles.at("tilewidth");
        for (const nlohmann::json& tile : tiles.at("tiles")) {
            const auto parts = split(tile.at("type").get<std::string>(), ' ');
            const auto place = parts.size() > 1 ? split(parts[1], ',') : std::vector<std::string>{"0", "0"};
            cells[parts[0]][{number(place[1]), number(place[0])}] = first + tile.at("id").get<int>();
        }
        for (const nlohmann::json& brush : tiles.at("wangsets")) terrains.insert(brush.at("name").get<std::string>());
    }

    const std::map<std::pair<int, int>, int>& piece(const std::string& name) const {
        const auto found = cells.find(name);
        if (found == cells.end()) throw std::runtime_error(fmt::format("the tile set has no tile called {}", name));
        return found->second;
    }
    // Repeats the piece to the right and down. Keys sort by row, then column, so the last is the
    // bottom right cell and gives the size: in a piece 2 across and 1 down, x 5, y 3 is column 1,
    // row 0. Do not pass negative x or y.
    int at(const std::string& name, int x, int y) const {
        const auto& all = piece(name);
        const auto [bottom, right] = all.rbegin()->first;
        return all.at({y % (bottom + 1), x % (right + 1)});
    }

    bool has(const std::string& name) const { return cells.contains(name); }
    bool is_terrain(const std::string& name) const { return terrains.contains(name); }

    int cell = 0;

private:
    std::map<std::string, std::map<std::pair<int, int>, int>> cells;  // row, column
    std::set<std::string> terrains;
};

}  // namespace resc
