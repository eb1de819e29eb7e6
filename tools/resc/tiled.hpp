// Writes maps in Tiled's format.
#pragma once

#include <nlohmann/json.hpp>

#include "files.hpp"

namespace resc::tiled {

using nlohmann::json;

template <class Value>
json property(const std::string& field, const Value& value) {
    return {{"name", field}, {"type", std::is_arithmetic_v<Value> ? "float" : "string"}, {"value", value}};
}
json property_from(const std::string& field_is_value);  // "msc=3"

struct Rectangle {
    int x = 0, y = 0, w = 0, h = 0;  // w and h 0: a point
};

// Merges single cells into a few large rectangles, in cells.
std::vector<Rectangle> merged(std::vector<bool> cells, int columns);

// A map that grows layer by layer.
class Map {
public:
    Map(int columns, int rows, int cell) : columns(columns), rows(rows), cell(cell) {}

    const int columns, rows, cell;
    json properties = json::array();

    int add_tile_set(const std::string& name);  // returns the number of its first tile
    json& add_layer(const std::string& name, const std::string& type);
    json& add_tiles(const std::string& name, const std::vector<int>& tiles);
    void add_object(const std::string& type, const Rectangle&, const json& fields = json::array());  // all in one layer, made at the first
    void add_walls(const std::vector<bool>& solid);                                                  // one value per cell; merged into a few large walls

    std::string text() const;

private:
    json sets = json::array(), layers = json::array();
    int object_layer = -1, objects = 0;  // index of the layer with the objects, -1: none yet; number of objects
};

}  // namespace resc::tiled
