/*
 * Collects the tile sets, layers and objects of a map as JSON and puts them together in Tiled's
 * format when the text is asked for. Layers stay in the order they were added; the one for objects
 * takes its place when the first object comes. Solid cells are merged into rectangles, scaled from
 * cells to pixels and added as objects like the others. Ids are made from counts, so they stay
 * unique only while nothing is taken out.
 */
#include "tiled.hpp"

#include <fmt/format.h>

#include <stdexcept>

namespace resc::tiled {

namespace {
constexpr int numbers_a_set = 1000;  // every set has this many tile numbers to itself
}

// Splits at the first '='. The value is a number only if strtod uses all of it: "msc=3" gives 3,
// "msc=3a" the text "3a". An empty value needs its own test, since strtod also stops at its end.
json property_from(const std::string& field_is_value) {
    const auto cut = field_is_value.find('=');
    if (cut == std::string::npos) throw std::runtime_error(fmt::format("'{}' should be FIELD=VALUE", field_is_value));
    const std::string field = field_is_value.substr(0, cut), value = field_is_value.substr(cut + 1);
    char* end = nullptr;
    const double number = std::strtod(value.c_str(), &end);
    return value.empty() || *end ? property(field, value) : property(field, number);
}

// The first set begins at 1, the second at 1001; 0 is left free because it means "no tile" in
// Tiled.
int Map::add_tile_set(const std::string& name) {
    const int first = 1 + numbers_a_set * static_cast<int>(sets.size());
    sets.push_back({{"firstgid", first}, {"source", "../../build/assets/tilesets/" + name + ".tsj"}});
    return first;
}

// The reference points into the array of layers, so use it before another layer is added: growing
// the array can move them all.
json& Map::add_layer(const std::string& name, const std::string& type) {
    layers.push_back({{"id", layers.size() + 1}, {"name", name}, {"type", type}, {"x", 0}, {"y", 0}, {"visible", true}, {"opacity", 1}});
    return layers.back();
}

json& Map::add_tiles(const std::string& name, const std::vector<int>& tiles) {
    json& layer = add_layer(name, "tilelayer");
    layer.update({{"width", columns}, {"height", rows}, {"data", tiles}});
    return layer;
}

void Map::add_object(const std::string& type, const Rectangle& at, const json& fields) {
    // Keeps an index, not a reference, because layers added later can move this one in memory.
    if (object_layer < 0) {
        object_layer = static_cast<int>(layers.size());
        add_layer("things", "objectgroup")["objects"] = json::array();
    }
    json object{{"id", ++objects}, {"name", ""},     {"type", type},  {"x", at.x},      {"y", at.y},
                {"width", at.w},   {"height", at.h}, {"rotation", 0}, {"visible", true}};
    if (at.w == 0) object["point"] = true;
    if (!fields.empty()) object["properties"] = fields;
    layers[static_cast<std::size_t>(object_layer)]["objects"].push_back(object);
}

void Map::add_walls(const std::vector<bool>& solid) {
    for (const auto& [x, y, w, h] : merged(solid, columns)) add_object("obj_solidblock", {x * cell, y * cell, w * cell, h * cell});
}

// Goes through the cells row by row; from each one left it grows a rectangle first to the right,
// then down while whole rows fit, and clears its cells so that none is used twice. With 3 columns
// and the rows 110 and 111, it returns {0, 0, 2, 2} and {2, 1, 1, 1}. columns must not be 0.
std::vector<Rectangle> merged(std::vector<bool> left, int columns) {
    std::vector<Rectangle> big;
    const int rows = static_cast<int>(left.size()) / columns;
    const auto at = [&](int x, int y) { return left[static_cast<std::size_t>(y * columns + x)]; };
    for (int y = 0; y < rows; y++)
        for (int x = 0; x < columns; x++) {
            if (!at(x, y)) continue;
            int w = 1, h = 1;
            while (x + w < columns && at(x + w, y)) w++;
            const auto whole_row = [&](int row) {
                for (int i = x; i < x + w; i++)
                    if (!at(i, row)) return false;
                return true;
            };
            while (y + h < rows && whole_row(y + h)) h++;
            for (int j = y; j < y + h; j++)
                for (int i = x; i < x + w; i++) left[static_cast<std::size_t>(j * columns + i)] = false;
            big.push_back({x, y, w, h});
        }
    return big;
}

std::string Map::text() const {
    json map{{"type", "map"},
             {"version", "1.10"},
             {"orientation", "orthogonal"},
             {"renderorder", "right-down"},
             {"infinite", false},
             {"width", columns},
             {"height", rows},
             {"tilewidth", cell},
             {"tileheight", cell},
             {"nextlayerid", layers.size() + 1},
             {"nextobjectid", objects + 1},
             {"tilesets", sets},
             {"layers", layers}};
    if (!properties.empty()) map["properties"] = properties;
    return map.dump();
}

}  // namespace resc::tiled
