// *.board: a board drawn in letters, screen beside screen, from which the room's map is made. docs/boards.md explains how to write one.
#include <fmt/format.h>

#include <algorithm>
#include <cmath>
#include <optional>

#include "canvas.hpp"
#include "tile_names.hpp"
#include "tiled.hpp"

namespace resc {

namespace {

using tiled::json;

// A screen is thus 384 by 256 pixels, and screen 0 0 begins at pixel 128, 64 of the map.
constexpr int cell = 32, columns = 12, rows = 8;  // pixels of a cell; cells of a screen
constexpr int left = 4, top = 2;                  // the first screen's corner on the map, in cells
constexpr double ground_depth = 1000100;          // of the lowest layer of tiles; each layer above it has one less
// Pixels on the map, unlike the places in a board's file, which are cells of a screen.
constexpr int couch_x = 248, couch_y = 400;

// Ordered by column, then by row, so loops over the screens go down one column before they come to
// the next.
struct Place {  // place of a screen, or of a cell on a screen
    int column = 0, row = 0;
    auto operator<=>(const Place&) const = default;
};

std::string name_of(Place place) { return fmt::format("{} {}", place.column, place.row); }

struct Target {
    Place screen;
    double column, row;  // a cell, or a point between two
};

// An object, without its place.
struct Thing {
    std::string type;
    // As written, FIELD=VALUE. They are checked when they are read, and fields_of() turns them
    // into properties.
    std::vector<std::string> fields;
    std::optional<Target> to;
};

struct Meaning {
    std::string ground, over;  // names of tiles; a terrain joins its neighbours
    std::string under;         // tile below a terrain's edges; "": the board's base
    bool wall = false;         // true: blocks the player
    bool river = false;        // true: the raft can go there
    std::optional<Thing> thing;
};

struct Placed {
    Thing thing;
    double x = 0, y = 0, w = 0, h = 0;  // in cells, from its screen's corner; can be fractions
};

struct Laid {
    std::string tile;
    int column = 0, row = 0;  // of its upper left cell
};

struct Screen {
    std::vector<std::string> letters;  // a string for each row
    std::map<char, Meaning> meanings;  // only for this screen
    std::vector<Placed> placed;
    std::vector<Laid> laid;
};

// The constructor reads the whole file, and map() then checks and draws the board. A badly written
// line throws at once, while the checks collect their messages in wrong, so that one run can show
// several mistakes.
class Board {
public:
    explicit Board(const path& source) : source(source) {
        each_line(source, [this](const std::string& line) { read(line); });
        if (rows_to_come > 0)
            throw std::runtime_error(fmt::format("{}: a screen has {} rows, and the last has {} too few", source.string(), rows, rows_to_come));
    }

    // The size must be known before the map is made and before on_board() clamps to it. Drawing
    // goes on after failed checks because check_laid() adds messages of its own, so draw_ground()
    // has to cope with letters and tiles that were reported as missing. No map is returned if
    // there is any message.
    std::string map() {
        TileNames names(tile_set_text(source.parent_path() / "../tilesets" / (set + ".tiles")), 1);
        if (names.cell != cell) throw std::runtime_error(fmt::format("the tile set {} has cells of {} pixels; a board needs {}", set, names.cell, cell));
        // The names live only as long as this call, so methods that use tiles can't be called
        // outside it.
        tiles = &names;
        // The highest column and row count, not the number of screens: with screens in columns 0
        // and 2, the board is 3 wide and has a hole.
        for (const auto& [place, screen] : screens) size = {std::max(size.column, place.column + 1), std::max(size.row, place.row + 1)};
        tiled::Map map(left + columns * size.column, top + rows * size.row, cell);
        map.add_tile_set(set);
        check_meanings();
        check_edges();
        draw_ground(map);
        put_things(map);
        if (!wrong.empty()) throw std::runtime_error(wrong);
        // The corner of the first screen in pixels; for screen 1 0 it is 512, 64.
        map.properties = json::array({tiled::property("screen_x", x_of(start.screen)), tiled::property("screen_y", y_of(start.screen))});
        return map.text();
    }

private:
    // --- Reading -------------------------------------------------------------------------------------------------------

    void read(const std::string& line) {
        // Until all rows of a block are read, a line is taken for letters, even if it looks like
        // an order. Blank lines may stand between the rows.
        if (rows_to_come > 0 && line.find_first_not_of(' ') != std::string::npos) return read_row(line);
        const auto order = words(line);
        if (order.empty()) return;
        // The count includes the order's own word.
        const auto needs = [&](std::size_t count, const char* form) {
            if (order.size() < count) throw std::runtime_error(fmt::format("write: {}", form));
        };
        // The words of the orders are longer than one character, so a single one is a letter of
        // the board. Before the first screen line, its meaning holds for the whole board. After
        // it, the meaning belongs to the screen named last, because nothing sets here back to
        // null.
        if (order[0].size() == 1) {
            needs(2, "LETTER GROUND[/BASE][+TILE] [wall|river|ford] [TYPE [to SCREEN CELL] [FIELD=VALUE ...]]");
            (here ? here->meanings : meanings)[order[0][0]] = meaning(order);
        } else if (order[0] == "tiles") {
            needs(2, "tiles SET");
            set = order[1];
        } else if (order[0] == "base") {
            needs(2, "base TILE");
            base = order[1];
        } else if (order[0] == "room") {
            needs(2, "room TYPE, the object that furnishes the room around the television");
            furnisher = order[1];
        } else if (order[0] == "start") {
            needs(5, "start SCREEN CELL, each a column and a row");
            start = target(order, 1);
        } else if (order[0] == "screens") {
            needs(3, "screens COLUMN ROW, the place of the first screen below");
            next = {number(order[1]), number(order[2])};
            rows_to_come = rows;
            screens_in_row = 0;
        } else if (order[0] == "screen") {
            needs(3, "screen COLUMN ROW, and below it what belongs only to this screen");
            const auto found = screens.find({number(order[1]), number(order[2])});
            if (found == screens.end()) throw std::runtime_error("this screen isn't drawn above");
            // A std::map doesn't move its entries, so the pointer still holds when more screens
            // are drawn further down.
            here = &found->second;
        } else if (order[0] == "event") {
            needs(2, "event TYPE [FIELD=VALUE ...]");
            if (!here) throw std::runtime_error("this line must follow: screen COLUMN ROW");
            // An event has no place of its own. It goes to the middle of the upper left cell, 16
            // pixels from both edges.
            here->placed.push_back({thing(order, 1), 0.5, 0.5});
        } else if (order[0] == "put") {
            needs(4, "put TYPE X Y [WIDTH HEIGHT] [to SCREEN CELL] [FIELD=VALUE ...]");
            if (!here) throw std::runtime_error("this line must follow: screen COLUMN ROW");
            put(order);
        } else if (order[0] == "lay") {
            needs(4, "lay TILE COLUMN ROW");
            if (!here) throw std::runtime_error("this line must follow: screen COLUMN ROW");
            here->laid.push_back({order[1], number(order[2]), number(order[3])});
        } else {
            throw std::runtime_error(fmt::format("a board has tiles, base, room, start, screens, screen, event, put, lay and letters, not '{}'", order[0]));
        }
    }

    // A line holds one row of several screens, with spaces between them. After "screens 3 1", two
    // blocks of letters belong to screens 3 1 and 4 1. The first row creates the screens and fixes
    // how many there are; the rows below must have as many.
    void read_row(const std::string& line) {
        const auto parts = blocks(line);
        if (rows_to_come == rows) {
            screens_in_row = parts.size();
            for (std::size_t i = 0; i < parts.size(); i++)
                if (!screens.try_emplace({next.column + static_cast<int>(i), next.row}).second)
                    throw std::runtime_error(fmt::format("screen {} is drawn twice", name_of({next.column + static_cast<int>(i), next.row})));
        }
        if (parts.size() != screens_in_row)
            throw std::runtime_error(fmt::format("this row has {} screens, the row above has {}", parts.size(), screens_in_row));
        for (std::size_t i = 0; i < parts.size(); i++) {
            const Place place{next.column + static_cast<int>(i), next.row};
            if (parts[i].size() != columns)
                throw std::runtime_error(fmt::format("a row has {} letters; that of screen {} has {}", columns, name_of(place), parts[i].size()));
            screens.at(place).letters.push_back(parts[i]);
        }
        rows_to_come--;
    }

    static std::vector<std::string> blocks(const std::string& line) {
        std::vector<std::string> parts;
        // Empty parts are dropped, so screens can be set apart by more than one space.
        for (const std::string& part : split(line, ' '))
            if (!part.empty()) parts.push_back(part);
        return parts;
    }

    // Reads four words, beginning at from. The cell's two can be fractions, to lead to a point
    // between cells.
    static Target target(const std::vector<std::string>& order, std::size_t from) {
        if (order.size() < from + 4) throw std::runtime_error("a target is a screen's column and row, and a cell's");
        return {{number(order[from]), number(order[from + 1])}, std::stod(order[from + 2]), std::stod(order[from + 3])};
    }

    // Reads a type and what follows it, in any order. A misspelt wall, river or ford also ends up
    // here as a type, which is why the message names them.
    static Thing thing(const std::vector<std::string>& order, std::size_t from) {
        if (!order[from].starts_with("obj_")) throw std::runtime_error(fmt::format("'{}' is neither a wall, river or ford, nor a type", order[from]));
        Thing thing{order[from], {}, {}};
        for (std::size_t i = from + 1; i < order.size(); i++) {
            if (order[i] == "to") {
                thing.to = target(order, i + 1);
                // Skips the four numbers of the target; the loop's own step then moves past the
                // last of them.
                i += 4;
            } else {
                tiled::property_from(order[i]);  // throws if it is written wrongly
                thing.fields.push_back(order[i]);
            }
        }
        return thing;
    }

    // Splits at the plus first, then at the slash: water/grass+reed has the ground water, grass
    // under its edges and reed on top. A river blocks the player but not the raft, a ford blocks
    // neither, and a wall blocks both.
    static Meaning meaning(const std::vector<std::string>& order) {
        const auto tiles = split(order[1], '+'), ground = split(tiles[0], '/');
        Meaning meaning{ground[0], tiles.size() > 1 ? tiles[1] : "", ground.size() > 1 ? ground[1] : "", false, false, {}};
        std::size_t next = 2;
        const std::string way = order.size() > next ? order[next] : "";
        meaning.wall = way == "wall" || way == "river";
        meaning.river = way == "river" || way == "ford";
        if (meaning.wall || meaning.river) next++;
        if (next < order.size()) meaning.thing = thing(order, next);
        return meaning;
    }

    void put(const std::vector<std::string>& order) {
        Placed placed{{}, std::stod(order[2]), std::stod(order[3]), 0, 0};
        std::vector<std::string> rest{order[1]};
        std::size_t next = 4;
        // The first character tells a size from "to" or a field, and both numbers must be there.
        // Without a size, the object gets 0 by 0.
        if (order.size() > 5 && std::isdigit(static_cast<unsigned char>(order[4][0]))) placed.w = std::stod(order[4]), placed.h = std::stod(order[5]), next = 6;
        // The type and the words behind the numbers are put together, so that thing() can read
        // them like the end of a letter's line.
        rest.insert(rest.end(), order.begin() + static_cast<std::ptrdiff_t>(next), order.end());
        placed.thing = thing(rest, 0);
        here->placed.push_back(placed);
    }

    // --- Helpers ---------------------------------------------------------------------------------------------------------

    template <class... Values>
    void tell(fmt::format_string<Values...> what, Values&&... values) {
        // Adds a line to the messages and lets the check go on. map() throws them all together.
        wrong += (wrong.empty() ? "" : "\n") + fmt::format("{}: ", source.string()) + fmt::format(what, std::forward<Values>(values)...);
    }

    // Returns the meaning of a cell's letter, or null if the screen isn't drawn or the letter has
    // no meaning. A screen's own meanings go before those of the board. The place must lie on the
    // screen, since the letters are read without a check of the range.
    const Meaning* at(Place screen, Place place) const {
        const auto found = screens.find(screen);
        if (found == screens.end()) return nullptr;
        const char letter = found->second.letters[static_cast<std::size_t>(place.row)][static_cast<std::size_t>(place.column)];
        for (const auto* known : {&found->second.meanings, &meanings})
            if (const auto meaning = known->find(letter); meaning != known->end()) return &meaning->second;
        return nullptr;
    }

    // `x`, `y`: cell on the whole board. Beyond its edges, the outermost cells are repeated.
    const Meaning* on_board(int x, int y) const {
        // On a board 2 screens wide, x = 24 becomes 23, which is cell 11 of screen 1. The result
        // can still be null where a screen is missing.
        x = std::clamp(x, 0, size.column * columns - 1), y = std::clamp(y, 0, size.row * rows - 1);
        return at({x / columns, y / rows}, {x % columns, y % rows});
    }

    static int x_of(Place screen) { return (left + screen.column * columns) * cell; }
    static int y_of(Place screen) { return (top + screen.row * rows) * cell; }

    template <class Act>
    void each_cell(Act act) const {
        for (const auto& [screen, it] : screens)
            for (int row = 0; row < rows; row++)
                for (int column = 0; column < columns; column++) act(screen, Place{column, row});
    }

    // --- Checks ------------------------------------------------------------------------------------------------------------

    void check_meanings() {
        // Names of tiles already reported, so that a missing tile gives one message and not one
        // for each cell that uses it.
        std::set<std::string> told;
        const auto check_tile = [&](const std::string& tile) {
            if (!tile.empty() && !tiles->has(tile) && told.insert(tile).second) tell("the tile set {} has no tile called {}", set, tile);
        };
        check_tile(base);
        each_cell([&](Place screen, Place place) {
            const Meaning* meaning = at(screen, place);
            if (!meaning) return tell("screen {}: the letter '{}' has no meaning; add a line for it", name_of(screen), letter(screen, place));
            check_tile(meaning->ground), check_tile(meaning->under), check_tile(meaning->over);
            if (meaning->thing) check_target(screen, *meaning->thing), check_reach(screen, *meaning->thing, place);
        });
        for (const auto& [place, screen] : screens)
            for (const Placed& placed : screen.placed) {
                check_target(place, placed.thing);
                check_reach(place, placed.thing, {static_cast<int>(placed.x), static_cast<int>(placed.y)});
                // Places count from the object's own screen, so x = 13 is one screen to the right
                // and x = -1 one to the left. The latter needs floor, as a cast alone would give
                // 0. An object beyond the edge is reported only if a screen is drawn there.
                const Place there{place.column + static_cast<int>(std::floor(placed.x / columns)), place.row + static_cast<int>(std::floor(placed.y / rows))};
                if (there != place && screens.contains(there))
                    tell("screen {}: the {} at {} {} lies on screen {}", name_of(place), placed.thing.type, placed.x, placed.y, name_of(there));
            }
        if (!is_free(start)) tell("the board begins at screen {}, cell {} {}, where the player can't stand", name_of(start.screen), start.column, start.row);
    }

    char letter(Place screen, Place place) const {
        return screens.at(screen).letters[static_cast<std::size_t>(place.row)][static_cast<std::size_t>(place.column)];
    }

    // The player is taken to be as big as a cell, so a fraction touches two of them: column 5.5
    // needs both 5 and 6 to be free. Column 11 is the last one allowed, as 11.5 would reach beyond
    // the screen. A cell whose letter brings an object isn't free either, but objects from put
    // lines aren't looked at.
    bool is_free(const Target& to) const {
        if (to.column < 0 || to.column > columns - 1 || to.row < 0 || to.row > rows - 1) return false;
        for (const double column : {std::floor(to.column), std::ceil(to.column)})
            for (const double row : {std::floor(to.row), std::ceil(to.row)}) {
                const Meaning* meaning = at(to.screen, {static_cast<int>(column), static_cast<int>(row)});
                if (!meaning || meaning->wall || meaning->thing) return false;
            }
        return true;
    }

    void check_target(Place screen, const Thing& thing) {
        static constexpr std::string_view warps[] = {"obj_board_warptouch", "obj_board_warpdoor", "obj_board_warpentrance"};
        // These types need a target. Others can have one, and the check below holds for them too.
        if (std::ranges::find(warps, thing.type) != std::end(warps) && !thing.to)
            tell("screen {}: {} leads nowhere; add: to SCREEN CELL", name_of(screen), thing.type);
        if (thing.to && !is_free(*thing.to))
            tell("screen {}: {} leads to screen {}, cell {} {}, where the player can't stand", name_of(screen), thing.type, name_of(thing.to->screen),
                 thing.to->column, thing.to->row);
    }

    void check_reach(Place screen, const Thing& thing, Place place) {
        static constexpr std::string_view walked_onto[] = {"obj_board_pickup", "obj_board_heal_pickup", "obj_board_lock"};
        // A put line can place an object beyond the right or lower edge, where this screen has no
        // letter to look up.
        if (std::ranges::find(walked_onto, thing.type) == std::end(walked_onto) || place.column >= columns || place.row >= rows) return;
        if (const Meaning* ground = at(screen, place); ground && ground->wall)
            tell("screen {}: the {} at cell {} is in a wall, where the player can't reach it", name_of(screen), thing.type, name_of(place));
    }

    // Finds places where the player could walk off the board.
    void check_edges() {
        // Screens and sides already reported. One message is enough for a side, however many of
        // its cells are open.
        std::set<std::pair<Place, std::string>> told;
        each_cell([&](Place screen, Place place) {
            const Meaning* meaning = at(screen, place);
            // River cells are checked although they are walls, since the raft can go there. A cell
            // with a warpentrance is left out, and so is one without a meaning, which
            // check_meanings() has reported.
            if (!meaning || (meaning->wall && !meaning->river) || (meaning->thing && meaning->thing->type == "obj_board_warpentrance")) return;
            const auto open = [&](bool is_edge, int dx, int dy, const char* side) {
                // The insertion comes last, so that a side is noted only if it is open. A cell in
                // a corner is tested for two sides.
                if (is_edge && !screens.contains({screen.column + dx, screen.row + dy}) && told.insert({screen, side}).second)
                    tell("screen {}: the player can leave the board to the {} at cell {}; a wall or a screen is missing", name_of(screen), side,
                         name_of(place));
            };
            open(place.column == 0, -1, 0, "left");
            open(place.column == columns - 1, 1, 0, "right");
            open(place.row == 0, 0, -1, "top");
            open(place.row == rows - 1, 0, 1, "bottom");
        });
    }

    // Reports a laid tile that hides the picture of a wall: the wall would be invisible.
    void check_laid(Place screen, const Laid& laid, Place place) {
        // A laid tile replaces the one in over, so walls that have no tile there aren't reported.
        const Meaning* meaning = at(screen, place);
        if (meaning && meaning->wall && !meaning->over.empty())
            tell("screen {}: {} hides the {} at cell {}, which still blocks the player", name_of(screen), laid.tile, meaning->over, name_of(place));
    }

    // --- Drawing ---------------------------------------------------------------------------------------------------------------

    void draw_ground(tiled::Map& map) {
        // Tiles of the whole map, row by row. 0 means no tile and stays in the margin. With two
        // screens side by side, the map has 28 columns, and cell 0 0 of screen 1 0 has the index 2
        // * 28 + 4 + 12 = 72.
        std::vector<int> ground(static_cast<std::size_t>(map.columns * map.rows)), over = ground;
        std::vector<std::string> terrains;
        each_cell([&](Place screen, Place place) {
            const Meaning* meaning = at(screen, place);
            if (!meaning) return;
            const int x = screen.column * columns + place.column, y = screen.row * rows + place.row;
            const std::size_t index = static_cast<std::size_t>((top + y) * map.columns + left + x);
            const bool joins = tiles->is_terrain(meaning->ground);
            if (joins && std::ranges::find(terrains, meaning->ground) == terrains.end()) terrains.push_back(meaning->ground);
            // A terrain is drawn in a layer of its own, further down. The ground layer gets the
            // tile that shows around its edges.
            const std::string& tile = !joins ? meaning->ground : meaning->under.empty() ? base : meaning->under;
            // Missing tiles were reported by check_meanings() and are passed over here, so that
            // the drawing can go on to its own checks.
            if (tiles->has(tile)) ground[index] = tiles->at(tile, x, y);
            if (tiles->has(meaning->over)) over[index] = tiles->at(meaning->over, x, y);
        });
        for (const auto& [place, screen] : screens)
            for (const Laid& laid : screen.laid)
                for (const auto& [cell, tile] : tiles->piece(laid.tile)) {
                    const int column = laid.column + cell.second, row = laid.row + cell.first;
                    // Beyond the edge, the index would belong to another screen or to another row
                    // of the map, so this throws at once.
                    if (laid.column < 0 || laid.row < 0 || column >= columns || row >= rows)
                        throw std::runtime_error(fmt::format("screen {}: {} extends beyond its edge", name_of(place), laid.tile));
                    check_laid(place, laid, {column, row});
                    over[static_cast<std::size_t>((top + place.row * rows + row) * map.columns + left + place.column * columns + column)] = tile;
                }
        double depth = ground_depth;
        // The depth falls by one with each call, so the calls must come in the order of the
        // layers: ground, terrains, then what lies over them.
        const auto add = [&](const std::string& name, const std::vector<int>& numbers) -> json& {
            json& layer = map.add_tiles(name, numbers);
            layer["properties"] = json::array({tiled::property("depth", depth--)});
            return layer;
        };
        add("BOARD_Tiles", ground);
        // By name, so that the depths don't depend on which terrain is met first on the board.
        std::ranges::sort(terrains);
        for (const std::string& terrain : terrains) {
            json& layer = add("BOARD_Tiles_" + terrain, joined(terrain, map));
            // These tiles lie on the corners of cells, and 16 cells in a row have 17 corners.
            // Moving the layer by half a cell, 16 pixels to the left and up, puts the middle of a
            // tile on its corner.
            layer["width"] = map.columns + 1, layer["height"] = map.rows + 1;
            layer["offsetx"] = layer["offsety"] = -cell / 2;
        }
        if (std::ranges::any_of(over, [](int tile) { return tile != 0; })) add("BOARD_Tiles_alt", over);
    }

    // A terrain's tiles meet in the centre of the cells, so that its edges are exactly between cells.
    std::vector<int> joined(const std::string& terrain, const tiled::Map& map) const {
        std::vector<int> numbers;
        for (int row = 0; row <= map.rows; row++)
            for (int column = 0; column <= map.columns; column++) {
                // The cell to the lower right of the corner. In the margin it is negative, and
                // on_board() then repeats the outermost cells, so a terrain at the board's edge
                // runs on to the edge of the map.
                const int x = column - left, y = row - top;
                const auto inside = [&](int dx, int dy) {
                    const Meaning* meaning = on_board(x + dx, y + dy);
                    return meaning && meaning->ground == terrain;
                };
                // Each of the four cells around the corner has a bit. If just the lower two have
                // the terrain, 4 + 8 = 12 picks row 3, column 0 of its piece, and all four give
                // 15, row 3, column 3. With none, there is no tile.
                const int corners = inside(-1, -1) + 2 * inside(0, -1) + 4 * inside(-1, 0) + 8 * inside(0, 0);
                numbers.push_back(corners == 0 ? 0 : tiles->piece(terrain).at({corners / 4, corners % 4}));
            }
        return numbers;
    }

    // --- Objects ---------------------------------------------------------------------------------------------------------------

    void put_things(tiled::Map& map) const {
        map.add_object("obj_mainchara", {couch_x, couch_y});
        map.add_object(furnisher, {0, 0});
        map.add_object("obj_board_controller", {0, 0});
        // The walls of all screens are added before the first object that stands on one of them.
        for (const auto& [place, screen] : screens) put_walls(place, map);
        for (const auto& [place, screen] : screens) {
            const auto put = [&, screen = place](const Thing& thing, double x, double y, double w, double h) {
                // Rounds to whole pixels, so half a cell is 16 and a third is 11.
                const auto pixels = [](double cells) { return static_cast<int>(std::lround(cells * cell)); };
                map.add_object(thing.type, {x_of(screen) + pixels(x), y_of(screen) + pixels(y), pixels(w), pixels(h)}, fields_of(thing));
            };
            each_thing(place, put);
            for (const Placed& placed : screen.placed) put(placed.thing, placed.x, placed.y, placed.w, placed.h);
        }
        map.add_object("obj_mainchara_board",
                       {x_of(start.screen) + static_cast<int>(start.column * cell), y_of(start.screen) + static_cast<int>(start.row * cell)});
        map.add_object("obj_board_camera", {0, 0});  // last, so that it handles the others' requests in the same step
    }

    template <class Put>
    void each_thing(Place screen, Put put) const {
        for (int row = 0; row < rows; row++)
            for (int column = 0; column < columns; column++)
                if (const Meaning* meaning = at(screen, {column, row}); meaning && meaning->thing) put(*meaning->thing, column, row, 0, 0);
    }

    // A target becomes two places in pixels, the corner of the screen and the player's place on
    // the map. "to 1 0 5 3" gives 512, 64 and 672, 160. The object's own fields follow behind
    // them.
    static json fields_of(const Thing& thing) {
        json fields = json::array();
        if (thing.to) {
            const auto [screen, column, row] = *thing.to;
            fields = {tiled::property("warpx", x_of(screen)), tiled::property("warpy", y_of(screen)), tiled::property("playerX", x_of(screen) + column * cell),
                      tiled::property("playerY", y_of(screen) + row * cell)};
        }
        for (const std::string& field : thing.fields) fields.push_back(tiled::property_from(field));
        return fields;
    }

    // Blocked cells are merged into rectangles, so that a long wall needs few objects. This
    // happens for one screen at a time, so no rectangle reaches from one screen into the next.
    void put_walls(Place screen, tiled::Map& map) const {
        std::vector<bool> walls, banks;
        for (int row = 0; row < rows; row++)
            for (int column = 0; column < columns; column++) {
                const Meaning* meaning = at(screen, {column, row});
                walls.push_back(meaning && meaning->wall);
                // The raft is blocked by whatever isn't a river or ford, even by a cell without a
                // meaning. A board without rivers has no banks, and so gets no
                // obj_board_boatsolid.
                banks.push_back(has_rivers() && !(meaning && meaning->river));
            }
        for (const auto& [type, cells] : {std::pair{"obj_board_solid", &walls}, {"obj_board_boatsolid", &banks}})
            for (const tiled::Rectangle& wall : tiled::merged(*cells, columns))
                map.add_object(type, {x_of(screen) + wall.x * cell, y_of(screen) + wall.y * cell, wall.w * cell, wall.h * cell});
    }
    // Looks at the meanings and not at the cells: a river letter that is defined but not drawn is
    // enough.
    bool has_rivers() const {
        const auto is_river = [](const auto& known) { return known.second.river; };
        return std::ranges::any_of(meanings, is_river) ||
               std::ranges::any_of(screens, [&](const auto& it) { return std::ranges::any_of(it.second.meanings, is_river); });
    }

    path source;
    // The first three are what a board gets if it has no line for tiles, base or room. The last
    // holds the messages of the checks.
    std::string set = "board", base = "sand", furnisher = "obj_ch3_gameshow", wrong;
    // Set by map() to its own local names.
    const TileNames* tiles = nullptr;
    std::map<char, Meaning> meanings;
    std::map<Place, Screen> screens;
    // Found by map(), after all screens have been read.
    Place size;  // in screens
    Target start;
    Screen* here = nullptr;  // the screen to which the following lines belong; null: the whole board
    // The leftmost screen of the block of letters being read.
    Place next;
    // Above 0, the next lines are letters; at 0, they are orders.
    int rows_to_come = 0;
    std::size_t screens_in_row = 0;
};

}  // namespace

// Gives the map the name of the board, so street.board becomes street.tmj. The text is complete
// before write_text() is called, so a board with mistakes leaves an earlier map as it was.
void render_board(const path& source, const path& folder) { write_text(folder / (source.stem().string() + ".tmj"), Board(source).map()); }

}  // namespace resc
