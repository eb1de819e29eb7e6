// *.tiles: a set of tiles painted with strokes. docs/painting.md shows one.
//
// Rooms refer to tiles by number, so a tile keeps its number only if new ones are added at the end of the file.
#include <fmt/format.h>

#include <algorithm>
#include <nlohmann/json.hpp>

#include "canvas.hpp"
#include "image.hpp"
#include "strokes.hpp"

namespace resc {

namespace {

using nlohmann::json;

constexpr int columns = 16;                 // of the finished picture, in cells
constexpr double game_frame = 1000.0 / 30;  // milliseconds

struct Tile {
    Picture picture;
    int across = 1, down = 1;  // in cells
    int pace = 8;              // game frames that each of its pictures is shown
    bool terrain = false;      // 4 x 4 cells, one for each combination of corners
};

// A place on the sheet. Ids count row by row from 0, so x 3, y 2 is 2 * 16 + 3 = 35.
struct Cell {
    int x = 0, y = 0;
    int id() const { return y * columns + x; }
};

struct TileSet {
    // Pixels along a cell as painted, and how many times larger the sheet shows them: with 20 and
    // 2, a cell of the sheet is 40 pixels wide.
    int size = 20, scale = 2;
    std::vector<Tile> tiles;
};

// --- Terrain: a ground with edges ------------------------------------------------------------------------------------

// terrain NAME INSIDE OUTSIDE [edge OUTLINE LIGHT DARK] [cord RAMP] [stitch COLOUR] [front RAMP] [round N] [rough N]
struct Terrain {
    Canvas inside, outside;
    // One character for each colour. Empty means that this part is not drawn.
    std::string edge, cord, stitch, front;
    int round = 3, rough = 0;
};

// Corners are the bits 1 top left, 2 top right, 4 bottom left, 8 bottom right: set where the ground is inside.
class TerrainTile {
public:
    // Works out once which pixels are ground, with a margin of reach on all sides, because the
    // edge, cord and front look at many neighbours. For size 20, shape has 42 x 42 values, row by
    // row. The tile only refers to look, which has to outlive it.
    TerrainTile(const Terrain& look, int corners) : look(look), size(look.inside.w), corners(corners) {
        for (int y = -reach; y < size + reach; y++)
            for (int x = -reach; x < size + reach; x++) shape.push_back(covers(x, y));
    }

    // Starts from the outside and replaces the pixels that are ground, then those close enough
    // below ground to belong to its front.
    Canvas draw() const {
        Canvas tile = look.outside;
        for (int y = 0; y < size; y++)
            for (int x = 0; x < size; x++) {
                if (has(x, y)) tile.put(x, y, edged(x, y));
                else if (const int below = height_above(x, y); below < static_cast<int>(look.front.size()))
                    tile.put(x, y, look.front[static_cast<std::size_t>(below)]);
            }
        return tile;
    }

private:
    // The shift picks the corner's bit: at size 20, x 15, y 3 lies in the top right quarter, so
    // bit 1 of corners (value 2) decides. Coordinates beyond the tile fall into the nearest
    // quarter.
    bool quarter(int x, int y) const { return corners >> ((x >= size / 2) + 2 * (y >= size / 2)) & 1; }

    // Pixels beyond the margin count as the nearest known one, so a front longer than reach can
    // still be looked up.
    bool has(int x, int y) const {
        const int last = size + 2 * reach - 1;
        return shape[static_cast<std::size_t>(std::clamp(y + reach, 0, last) * (last + 1) + std::clamp(x + reach, 0, last))];
    }

    // True if most of the pixel's surroundings are inside, which rounds the corners. Beyond the tile its quarters continue, as those of its neighbours do.
    bool covers(int x, int y) const {
        // Both shifts are worked out before x and y change. The waves repeat after size pixels, so
        // a bump that leaves one tile goes on in the next.
        if (look.rough > 0) {  // the same bumps in every tile, so that edges meet
            const double turn = 2 * M_PI / size;
            const int dx = static_cast<int>(std::lround(look.rough * std::sin(2 * y * turn + 1))),
                      dy = static_cast<int>(std::lround(look.rough * std::sin(2 * x * turn) * std::cos(x * turn)));
            x += dx;
            y += dy;
        }
        int in = 0, out = 0;
        // Counts a disc around the pixel. Apart from the centre its pixels come in opposite pairs,
        // so their number is odd and there is no tie. With round 0 only the pixel itself counts.
        for (int j = -look.round; j <= look.round; j++)
            for (int i = -look.round; i <= look.round; i++)
                if (i * i + j * j <= look.round * look.round) (quarter(x + i, y + j) ? in : out)++;
        return in > out;
    }

    // A cord replaces the edge if a terrain has both. The order of the tests matters: the outline
    // comes first, and a pixel near both an upper left and a lower right edge becomes light, not
    // dark.
    Colour edged(int x, int y) const {
        if (!look.cord.empty()) return corded(x, y);
        const Colour ground = look.inside.at(x, y);
        if (look.edge.empty()) return ground;
        if (!has(x - 1, y) || !has(x + 1, y) || !has(x, y - 1) || !has(x, y + 1)) return look.edge[0];
        if (!has(x - 2, y) || !has(x, y - 2)) return look.edge[1];
        if (!has(x + 2, y) || !has(x, y + 2)) return look.edge[2];
        return ground;
    }

    // Draws a twisted cord along the edge, and a seam beside it. Cord: outline, shadow, body, light, shine.
    Colour corded(int x, int y) const {
        // dx, dy lead from the pixel to the closest one outside, so dy > 0 means that the edge
        // lies below. From the edge inwards follow outline, cord, outline, ground, seam and ground
        // again.
        const auto [away, dx, dy] = nearest_edge(x, y);
        const bool level = std::abs(dy) > std::abs(dx);  // the edge runs from left to right
        if (away < 1.5) return look.cord[0];
        if (away < 4.6) {
            // Slanted stripes that repeat every 5 pixels; adding size keeps x - y from going
            // negative. They run on from tile to tile only if size is a multiple of 5, as 20 is.
            const int turn = (level ? x + y : x - y + size) % 5;
            const bool middle = away >= 2.6 && away < 3.6;
            const bool near = dy > 0;  // at a lower edge, the cord shows its lit upper side
            const std::size_t lit = middle || (near && away < 3.6) ? 3 : 2;
            if (turn == 0) return look.cord[lit - 1];
            // The shine is on one pixel in five of the lit part, and only at lower and left edges.
            // With the edge 3 pixels to the left (dx -3, dy 0) the sum is -3 and it shines; to the
            // right it is 3 and the cord stays light.
            return look.cord[turn == 2 && lit == 3 && (near || dx - dy * 1.7 < -1) ? 4 : lit];
        }
        if (away < 5.6) return look.cord[0];
        if (!look.stitch.empty() && away >= 8.2 && away < 9.2 && (level ? x : y) % 5 < 3) return look.stitch[0];
        return look.inside.at(x, y);
    }

    struct Edge {
        double away;
        int dx, dy;
    };
    // Tries all offsets up to 10 pixels, which stay within the known margin. If there is no
    // outside pixel closer than reach, away stays 11, beyond the cord and the seam, so corded()
    // shows plain ground. Among equal distances the first found wins, from the top left.
    Edge nearest_edge(int x, int y) const {
        Edge nearest{reach, 0, 0};
        for (int dy = -reach + 1; dy < reach; dy++)
            for (int dx = -reach + 1; dx < reach; dx++)
                if (const double away = std::hypot(dx, dy); away < nearest.away && !has(x + dx, y + dy)) nearest = {away, dx, dy};
        return nearest;
    }

    // Directly under the ground it returns 0, the first colour of the front. If no ground is found
    // within the front's height it returns that height, which draw() takes as "no front here".
    int height_above(int x, int y) const {  // returns how many pixels it is below the ground's edge, at most the front's height
        int steps = 0;
        while (steps < static_cast<int>(look.front.size()) && !has(x, y - 1 - steps)) steps++;
        return steps;
    }

    static constexpr int reach = 11;  // pixels beyond the tile that have to be known

    const Terrain& look;
    int size, corners;
    std::vector<bool> shape;
};

// Lays out the 16 combinations in rows of four: corners 6 (top right and bottom left) is at column
// 2, row 1. brush() counts on the same order.
Canvas terrain_block(const Terrain& look) {
    const int size = look.inside.w;
    Canvas block(size * 4, size * 4);
    for (int corners = 0; corners < 16; corners++) block.blit(TerrainTile(look, corners).draw(), corners % 4 * size, corners / 4 * size);
    return block;
}

// --- Reading -----------------------------------------------------------------------------------------------------------

class Reader {
public:
    TileSet set;

    // A tile, terrain or frame line chooses the canvas that the strokes after it are painted on.
    // The size must come before the tiles, since each canvas is made with the size known at that
    // point; the scale is used only once all is read.
    void read(const std::string& line) {
        const auto order = words(line);
        if (order.empty()) return;
        if (order[0] == "size" && order.size() == 2) set.size = number(order[1]);
        else if (order[0] == "scale" && order.size() == 2) set.scale = number(order[1]);
        else if (order[0] == "tile") start(order);
        else if (order[0] == "terrain") add_terrain(order);
        else if (set.tiles.empty()) throw std::runtime_error("this line must follow: tile NAME");
        else if (order[0] == "pace" && order.size() == 2) set.tiles.back().pace = number(order[1]);
        else if (order[0] == "frame") next_frame(order.size() == 2 && order[1] == "again");
        else painter.paint(line);
    }

private:
    // tile NAME [COLUMNS ROWS] [like OTHER]
    void start(const std::vector<std::string>& order) {
        Tile tile;
        if (order.size() == 4 && order[2] == "like") {
            // Copies the size and pace too, but only the first picture, so an animation has to be
            // written anew.
            tile = named(order[3]);
            tile.picture.frames.resize(1);
        } else if (order.size() == 2 || order.size() == 4) {
            if (order.size() == 4) tile.across = number(order[2]), tile.down = number(order[3]);
            // A wider tile would not fit in any row of the sheet.
            if (tile.across < 1 || tile.across > columns || tile.down < 1) throw std::runtime_error(fmt::format("a tile is 1 to {} cells wide", columns));
            tile.picture.frames = {Canvas(set.size * tile.across, set.size * tile.down)};
        } else {
            throw std::runtime_error("write: tile NAME, tile NAME COLUMNS ROWS, or: tile NAME like OTHER");
        }
        tile.picture.name = order[1];
        add(std::move(tile));
    }

    void add_terrain(const std::vector<std::string>& order) {
        if (order.size() < 4) throw std::runtime_error("write: terrain NAME INSIDE OUTSIDE ...");
        const Canvas empty(set.size, set.size);
        // "." stands for an empty canvas. Other names must be tiles from further up, of which the
        // first picture is taken.
        const auto ground = [&](const std::string& name) { return name == "." ? empty : named(name).picture.frames[0]; };
        Terrain look{ground(order[2]), ground(order[3]), "", "", "", ""};
        if (look.inside.w != set.size || look.inside.h != set.size || look.outside.w != set.size)
            throw std::runtime_error("a terrain is made from tiles of one cell");
        for (std::size_t i = 4; i < order.size(); i++) {
            // Moves i on to the word it returns, so the loop goes on with the next setting and not
            // with this one's value.
            const auto next = [&] { return i + 1 < order.size() ? order[++i] : throw std::runtime_error(fmt::format("'{}' needs a word after it", order[i])); };
            const std::string what = order[i];
            if (what == "edge") look.edge = next();
            else if (what == "cord") look.cord = next();
            else if (what == "stitch") look.stitch = next();
            else if (what == "front") look.front = next();
            else if (what == "round") look.round = number(next());
            else if (what == "rough") look.rough = number(next());
            else throw std::runtime_error(fmt::format("a terrain has edge, cord, stitch, front, round and rough, not '{}'", what));
        }
        // edged() and corded() pick these colours by fixed positions, so a shorter word would be
        // read beyond its end. A front may have any length.
        if (!look.edge.empty() && look.edge.size() != 3) throw std::runtime_error("an edge has three colours: outline, light, dark");
        if (!look.cord.empty() && look.cord.size() != 5) throw std::runtime_error("a cord has five colours: outline, shadow, body, light, shine");
        add({{order[1], {terrain_block(look)}}, 4, 4, 8, true});
    }

    // Names must be unique because named() finds tiles by them. The painter begins only after the
    // tile is in the set, so that it gets the canvas that is kept, not the one that was moved
    // from.
    void add(Tile tile) {
        if (std::ranges::any_of(set.tiles, [&](const Tile& other) { return other.picture.name == tile.picture.name; }))
            throw std::runtime_error(fmt::format("there is a tile {} already", tile.picture.name));
        set.tiles.push_back(std::move(tile));
        painter.begin(set.tiles.back().picture.frames.back());
    }

    // The new picture is as large as the one before, and with "again" starts as a copy of it.
    // There is always one before, as start() and add_terrain() give every tile its first.
    void next_frame(bool again) {
        std::vector<Canvas>& frames = set.tiles.back().picture.frames;
        const Canvas last = frames.back();
        frames.push_back(again ? last : Canvas(last.w, last.h));
        painter.begin(frames.back());
    }

    // The reference points into set.tiles and holds only until the next tile is added, so callers
    // copy what they want to keep.
    const Tile& named(const std::string& name) const {
        const auto found = std::ranges::find(set.tiles, name, [](const Tile& tile) { return tile.picture.name; });
        if (found == set.tiles.end()) throw std::runtime_error(fmt::format("the tile {} must be drawn further up in this file", name));
        return *found;
    }

    // Lets strokes use the first picture of a tile by its name. The function holds a pointer to
    // this reader, so a reader must not be copied or moved; read_tiles() takes only the set out of
    // it.
    Painter painter{[this](const std::string& name) { return &named(name).picture.frames.front(); }};
};

TileSet read_tiles(const path& source) {
    Reader reader;
    each_line(source, [&](const std::string& text) { reader.read(text); });
    return std::move(reader.set);
}

// --- Writing -------------------------------------------------------------------------------------------------------------

// Places tiles from left to right, in the order of the file. A tile that is too wide for the rest of the row begins a new one.
class Layout {
public:
    // A row is as high as its highest tile, and the next begins below that. After a tile 10 across
    // and 2 down, one that is 8 across goes to {0, 2}, because 10 + 8 > 16. The old height has to
    // be added before it is set to 0.
    Cell take(int across, int down) {
        if (next.x + across > columns) next = {0, next.y + height}, height = 0;
        const Cell place = next;
        next.x += across;
        height = std::max(height, down);
        return place;
    }
    int rows() const { return next.y + height; }

private:
    Cell next;
    int height = 0;
};

// Describes a tile for Tiled and for the game.
void describe(const Tile& tile, const std::vector<Cell>& frames, json& tiles) {
    for (int y = 0; y < tile.down; y++)
        for (int x = 0; x < tile.across; x++) {
            const auto id = [&](const Cell& corner) { return Cell{corner.x + x, corner.y + y}.id(); };
            const bool single = tile.across == 1 && tile.down == 1;
            json entry{{"id", id(frames[0])}, {"type", single ? tile.picture.name : fmt::format("{} {},{}", tile.picture.name, x, y)}};
            // Durations are whole milliseconds, rounded up: pace 8 is 8 * 33.3 = 266.7, so 267.
            for (const Cell& frame : frames)
                if (frames.size() > 1) entry["animation"].push_back({{"tileid", id(frame)}, {"duration", static_cast<int>(std::ceil(tile.pace * game_frame))}});
            tiles.push_back(entry);
        }
}

// Lets Tiled choose the tile by its corners when an author paints with its terrain brush.
json brush(const Tile& tile, const Cell& place) {
    json tiles = json::array();
    for (int corners = 0; corners < 16; corners++) {
        const auto side = [&](int bit) { return corners & bit ? 1 : 2; };
        // A wangid goes clockwise from the top, edges and corners in turn; the edges stay 0 as
        // only corners count. 1 is inside and 2 outside, by their order in "colors". Corners 6
        // gives {0, 1, 0, 2, 0, 1, 0, 2}.
        tiles.push_back({{"tileid", Cell{place.x + corners % 4, place.y + corners / 4}.id()}, {"wangid", {0, side(2), 0, side(8), 0, side(4), 0, side(1)}}});
    }
    const auto colour = [&](const char* name, const char* shown) { return json{{"name", name}, {"color", shown}, {"probability", 1}, {"tile", -1}}; };
    return {{"name", tile.picture.name},
            {"type", "corner"},
            {"tile", -1},
            {"colors", {colour("inside", "#ff0000"), colour("outside", "#0000ff")}},
            {"wangtiles", tiles}};
}

}  // namespace

std::vector<Picture> draw_tiles(const path& source) {
    std::vector<Picture> pictures;
    // The loop's reference to the member keeps the whole temporary set alive, so its pictures can
    // be moved out.
    for (Tile& tile : read_tiles(source).tiles) pictures.push_back(std::move(tile.picture));
    return pictures;
}

namespace {

struct LaidOut {
    json description;
    Image sheet;
};

// Gives every picture its place first, since the sheet's height is known only after the last one,
// and then paints them. Places follow from all tiles before, so another picture or a new size for
// an early tile also changes the numbers of those behind it.
LaidOut lay_out(const TileSet& set, const path& source) {
    const std::string name = source.stem().string();
    Layout layout;
    // Points to the canvases in set, which must stay as it is until the sheet is painted.
    std::vector<std::pair<const Canvas*, Cell>> places;
    json tiles = json::array(), brushes = json::array();
    for (const Tile& tile : set.tiles) {
        std::vector<Cell> frames;
        for (const Canvas& frame : tile.picture.frames) {
            frames.push_back(layout.take(tile.across, tile.down));
            places.emplace_back(&frame, frames.back());
        }
        describe(tile, frames, tiles);
        if (tile.terrain) brushes.push_back(brush(tile, frames[0]));
    }

    const int cell = set.size * set.scale;
    const Palette palette(source.parent_path() / "../palette.txt");
    // Even a set without tiles gets a sheet one row high, though its tilecount is 0.
    Image sheet(columns * cell, std::max(1, layout.rows()) * cell);
    for (const auto& [frame, place] : places) sheet.blit(palette.image(*frame), place.x * cell, place.y * cell, set.scale);

    const json description{{"type", "tileset"},     {"version", "1.10"},
                           {"name", name},          {"image", name + ".png"},
                           {"imagewidth", sheet.w}, {"imageheight", sheet.h},
                           {"tilewidth", cell},     {"tileheight", cell},
                           {"columns", columns},    {"tilecount", columns * layout.rows()},
                           {"margin", 0},           {"spacing", 0},
                           {"tiles", tiles},        {"wangsets", brushes}};
    return {description, std::move(sheet)};
}

}  // namespace

// Paints the sheet as well and drops it, so this needs the palette too.
std::string tile_set_text(const path& source) { return lay_out(read_tiles(source), source).description.dump(1); }

// Both files come from one layout, so the numbers in the description fit the picture. They must
// share a folder and a name, because the description refers to the picture by its bare file name.
void render_tiles(const path& source, const path& folder) {
    const auto [description, sheet] = lay_out(read_tiles(source), source);
    const std::string name = source.stem().string();
    write_png(folder / (name + ".png"), sheet);
    write_text(folder / (name + ".tsj"), description.dump(1));
}

}  // namespace resc
