/*
 * Reads a floor plan line by line and turns it into a Tiled map. Plan::read sorts the lines into
 * layers, wall letters, room properties and a list of contents. Nothing is drawn before Plan::map,
 * since the size of the map depends on the longest row and on the layer with the most rows.
 * Plan::map then follows the contents in the order of the plan and finds the numbers of the tiles
 * in the tile set under `built`. The walls of all layers end up in one grid, which is added once.
 */
#include "room_plan.hpp"

#include <fmt/format.h>

#include <algorithm>
#include <map>
#include <set>

#include "tile_names.hpp"
#include "tiled.hpp"

namespace resc {

namespace {

using tiled::json;

// The sum of the bits 1, 2, 4 and 8 that draw_terrain sets: the terrain covers all four cells
// around a corner.
constexpr int all_corners = 15;

// The meaning of a letter of the plan.
struct Meaning {
    enum Kind {
        tile,     // a tile of several cells continues in the neighbouring cells
        once,     // the whole piece, its top left corner here
        terrain,  // one ground for all adjacent cells of this letter, with edges around them
    } kind = tile;
    std::string name;
    std::string inner;  // terrain: the tile between the edges
};

struct PlanLayer {
    std::string name;
    std::map<char, Meaning> letters;
    std::vector<std::string> rows;

    // draw_terrain needs this, as it asks for cells one step outside the plan. In the row "ab", x
    // = -1 gives 'a' and x = 5 gives 'b'. A row must hold at least one letter, or clamp would get
    // an upper bound below 0.
    char at(int x, int y) const {  // beyond the edges, the outermost letters are repeated
        if (rows.empty()) return ' ';
        const std::string& row = rows[static_cast<std::size_t>(std::clamp(y, 0, static_cast<int>(rows.size()) - 1))];
        return row[static_cast<std::size_t>(std::clamp(x, 0, static_cast<int>(row.size()) - 1))];
    }
};

class Plan {
public:
    explicit Plan(const path& built) : built(built) {}

    void read(const std::string& line) {
        const auto order = words(line);
        if (order.empty()) return;
        const auto needs = [&](std::size_t count, const char* form) {
            if (order.size() < count) throw std::runtime_error(fmt::format("write: {}", form));
        };
        // The number of words is checked before what they say: a single word is a row, even if it
        // is one letter or spells "room". The branches below can therefore count on a second word,
        // as `tiles` and `layer` do.
        if (order.size() == 1) {
            if (layers.empty()) throw std::runtime_error("this line must follow: layer NAME");
            layers.back().rows.push_back(order[0]);
        } else if (order[0].size() == 1) {
            if (layers.empty()) throw std::runtime_error("this line must follow: layer NAME");
            // Letters are looked up in map(), after the whole plan has been read, so a meaning may
            // stand before or after the rows that use it. A letter given twice in a layer keeps
            // the later meaning.
            layers.back().letters[order[0][0]] = meaning(order);
        } else if (order[0] == "tiles") {
            set = order[1];
        } else if (order[0] == "layer") {
            layers.push_back({order[1], {}, {}});
            // The layer's index, as text, holds its place among the backdrops and objects. map()
            // turns it back into a number.
            contents.push_back({"layer", fmt::format("{}", layers.size() - 1)});
        } else if (order[0] == "solid") {
            needs(2, "solid LETTER ...");
            if (layers.empty()) throw std::runtime_error("this line must follow: layer NAME");
            // The letters count for the latest layer. A word may hold several of them: "solid #w"
            // marks the same cells as "solid # w".
            for (std::size_t i = 1; i < order.size(); i++) solid.emplace_back(layers.size() - 1, order[i]);
        } else if (order[0] == "object") {
            needs(4, "object TYPE X Y [WIDTH HEIGHT] [FIELD=VALUE ...]");
            contents.push_back(order);
        } else if (order[0] == "backdrop") {
            needs(5, "backdrop NAME PICTURE XPARALLAX YPARALLAX");
            contents.push_back(order);
        } else if (order[0] == "room") {
            for (std::size_t i = 1; i < order.size(); i++) properties.push_back(tiled::property_from(order[i]));
        } else {
            throw std::runtime_error(fmt::format("a plan has tiles, layer, solid, object, backdrop and room, not '{}'", order[0]));
        }
    }

    std::string map() const {
        std::size_t columns = 0, rows = 0;
        for (const PlanLayer& layer : layers) {
            rows = std::max(rows, layer.rows.size());
            for (const std::string& row : layer.rows) columns = std::max(columns, row.size());
        }
        const path tile_set = built / "tilesets" / (set + ".tsj");
        if (!exists(tile_set))
            throw std::runtime_error(fmt::format("{} doesn't exist: write assets/tilesets/{}.tiles, then run `build/resc build`", tile_set.string(), set));
        const TileNames tiles(read_text(tile_set), 1);
        tiled::Map map(static_cast<int>(columns), static_cast<int>(rows), tiles.cell);
        map.add_tile_set(set);
        map.properties = properties;
        bool walled = false;
        for (const auto& order : contents) {
            if (order[0] == "layer") {
                draw(layers[static_cast<std::size_t>(number(order[1]))], tiles, map);
            } else if (order[0] == "backdrop") {
                json& layer = map.add_layer(order[1], "imagelayer");
                // The image stays empty because the picture is given by name in the property
                // `picture`, which room_view.cpp looks up first.
                layer.update({{"image", ""}, {"repeatx", true}, {"parallaxx", std::stod(order[3])}, {"parallaxy", std::stod(order[4])}});
                layer["properties"] = json::array({tiled::property("picture", order[2]), tiled::property("xscale", 2), tiled::property("yscale", 2)});
            } else {
                // std::exchange returns the old value, so the walls are added just before the
                // first object and not again for later ones. A plan without objects gets them
                // after the loop.
                if (!std::exchange(walled, true)) add_walls(map);
                add_object(order, map);
            }
        }
        if (!walled) add_walls(map);
        return map.text();
    }

private:
    static Meaning meaning(const std::vector<std::string>& order) {
        if (order[1] == "once" && order.size() == 3) return {Meaning::once, order[2], ""};
        if (order[1] == "terrain" && order.size() >= 3) return {Meaning::terrain, order[2], order.size() > 3 ? order[3] : ""};
        if (order.size() == 2) return {Meaning::tile, order[1], ""};
        throw std::runtime_error("a letter stands for: TILE, once TILE, or terrain TERRAIN [INNER_TILE]");
    }

    // In `plain`, 0 is an empty cell. Terrain letters are just collected in the first pass and
    // drawn afterwards as layers of their own, in the order of their letters.
    static void draw(const PlanLayer& layer, const TileNames& tiles, tiled::Map& map) {
        std::vector<int> plain(static_cast<std::size_t>(map.columns * map.rows));
        const auto put = [&](int x, int y, int tile) {
            // A piece that begins near the right or bottom edge may reach beyond the map. Those
            // cells are dropped; without the check, x would run on into the next row.
            if (x < map.columns && y < map.rows) plain[static_cast<std::size_t>(y * map.columns + x)] = tile;
        };
        std::set<char> terrains;
        for (int y = 0; y < static_cast<int>(layer.rows.size()); y++)
            for (int x = 0; x < static_cast<int>(layer.rows[static_cast<std::size_t>(y)].size()); x++) {
                const auto letter = layer.letters.find(layer.at(x, y));
                // A letter without a meaning leaves its cell empty, so a plan can use one such as
                // '.' for gaps.
                if (letter == layer.letters.end()) continue;
                const Meaning& meaning = letter->second;
                if (meaning.kind == Meaning::tile) put(x, y, tiles.at(meaning.name, x, y));
                // A place is row first, then column, so `second` belongs to x. Cells are visited
                // from the top left, so a tile letter inside the piece's area replaces that cell
                // of the piece.
                if (meaning.kind == Meaning::once)
                    for (const auto& [place, tile] : tiles.piece(meaning.name)) put(x + place.second, y + place.first, tile);
                if (meaning.kind == Meaning::terrain) terrains.insert(letter->first);
            }
        // A layer that consists of terrain alone adds no empty tile layer.
        if (std::ranges::any_of(plain, [](int tile) { return tile != 0; })) map.add_tiles(layer.name, plain);
        for (const char letter : terrains) draw_terrain(layer, letter, tiles, map);
    }

    // A terrain's tiles meet in the centre of the cells, so that its edges are exactly between cells. This takes one more row and column.
    static void draw_terrain(const PlanLayer& layer, char letter, const TileNames& tiles, tiled::Map& map) {
        std::vector<int> joined;
        // The loops visit corners of cells, not cells, hence `<=`: a map of 10 x 8 cells has 11 x
        // 9 corners.
        for (int y = 0; y <= map.rows; y++)
            for (int x = 0; x <= map.columns; x++) {
                const auto inside = [&](int dx, int dy) { return layer.at(x + dx, y + dy) == letter; };
                // The bits stand for the cells at the upper left (1), upper right (2), lower left
                // (4) and lower right (8) of this corner. A lone cell in the middle of the plan
                // gives 8 at its own upper left corner and 1 at its lower right one. At the map's
                // border, at() repeats the outermost letters, so terrain that touches the border
                // gets no edge there.
                const int corners = inside(-1, -1) + 2 * inside(0, -1) + 4 * inside(-1, 0) + 8 * inside(0, 0);
                joined.push_back(corners == 0 ? 0 : terrain_tile(layer.letters.at(letter), tiles, corners, x, y));
            }
        json& drawn = map.add_tiles(fmt::format("{} {}", layer.name, layer.letters.at(letter).name), joined);
        // The data has one more column and row than the map. Whoever reads it finds the rows by
        // this width, so both have to match.
        drawn["width"] = map.columns + 1;
        drawn["height"] = map.rows + 1;
        // Half a cell to the left and up puts the centre of each tile on its corner: -16 for cells
        // of 32.
        drawn["offsetx"] = drawn["offsety"] = -tiles.cell / 2;
    }

    // A terrain's piece is addressed as 4 x 4 tiles, by row and column: corners = 8 takes row 2,
    // column 0, and 15 takes row 3, column 3 unless an inner tile is named. The inner tile gets x
    // and y, so that one of several cells continues across the ground.
    static int terrain_tile(const Meaning& meaning, const TileNames& tiles, int corners, int x, int y) {
        if (corners == all_corners && !meaning.inner.empty()) return tiles.at(meaning.inner, x, y);
        return tiles.piece(meaning.name).at({corners / 4, corners % 4});
    }

    // A cell is a wall if one layer or more calls its letter solid, whether or not the letter has
    // a tile. The index stays in range because map() made the map as large as the largest layer.
    void add_walls(tiled::Map& map) const {
        std::vector<bool> walls(static_cast<std::size_t>(map.columns * map.rows));
        for (const auto& [layer, letters] : solid)
            for (int y = 0; y < static_cast<int>(layers[layer].rows.size()); y++)
                for (int x = 0; x < static_cast<int>(layers[layer].rows[static_cast<std::size_t>(y)].size()); x++)
                    if (letters.find(layers[layer].at(x, y)) != std::string::npos) walls[static_cast<std::size_t>(y * map.columns + x)] = true;
        map.add_walls(walls);
    }

    static void add_object(const std::vector<std::string>& order, tiled::Map& map) {
        tiled::Rectangle at{number(order[2]), number(order[3])};
        std::size_t next = 4;
        // Width and height are optional and come as a pair. "object obj_door 64 96 32 48 to=hall"
        // takes 32 and 48 as the size and reads fields from word 6; in "object obj_sign 64 96
        // text=hi page=2" the '=' in word 4 shows that fields begin there.
        if (order.size() > 5 && order[4].find('=') == std::string::npos) at.w = number(order[4]), at.h = number(order[5]), next = 6;
        json fields = json::array();
        for (; next < order.size(); next++) fields.push_back(tiled::property_from(order[next]));
        map.add_object(order[1], at, fields);
    }

    path built;
    std::string set;
    std::vector<PlanLayer> layers;
    std::vector<std::pair<std::size_t, std::string>> solid;  // a layer and those of its letters that are walls
    std::vector<std::vector<std::string>> contents;          // back to front
    json properties = json::array();
};

}  // namespace

std::string map_from_plan(const path& file, const path& built) {
    Plan plan(built);
    each_line(file, [&](const std::string& text) { plan.read(text); });
    return plan.map();
}

}  // namespace resc
