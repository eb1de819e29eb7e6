/*
 * Reads the tables and .rules files of assets/rooms into Rooms, and builds from them the game's
 * room table or a Tiled map of plain tiles. read_rooms() passes the lines of a file to
 * read_line(), collects what is wrong as text, and tests door targets once the rooms are complete.
 * GreyRoom needs the finished Rooms, because what it puts at a door depends on the room behind it.
 * It sets doors first, then the entrances left over, and derives the walls from the resulting
 * grid. room_rows() and rules_hash() read the folder themselves.
 */
#include "rooms.hpp"

#include <fmt/ranges.h>

#include <algorithm>
#include <set>

#include "table.hpp"
#include "tiled.hpp"

namespace resc {

namespace {

using tiled::json;

// --- Rules ---------------------------------------------------------------------------------------------------------

void read_line(const std::vector<std::string>& words, Rules& rules) {
    // The count includes the order's own name, so size 640 480 has three words. It must be tested
    // before words[1] and later ones are used, as these have no bounds check.
    const auto needs = [&](std::size_t count, const char* form) {
        if (words.size() < count) throw std::runtime_error(fmt::format("write: {}", form));
    };
    if (words[0] == "size") {
        needs(3, "size WIDTH HEIGHT");
        rules.width = number(words[1]);
        rules.height = number(words[2]);
    } else if (words[0] == "entrance") {
        // Entrances are appended, so they can be spread over several lines. A second size line, in
        // contrast, replaces the first.
        rules.entrances.insert(rules.entrances.end(), words.begin() + 1, words.end());
    } else if (words[0] == "door") {
        needs(3, "door ROOM ENTRANCE [fade] [FIELD=VALUE ...]");
        rules.doors.push_back({words[1], words[2], {words.begin() + 3, words.end()}});
        for (std::string& field : rules.doors.back().fields) {
            // Replaced in place and before the test, so that later code meets the short form only
            // as an ordinary FIELD=VALUE.
            if (field == "fade") field = "doorFadeMusic=1";
            tiled::property_from(field);  // throws if the field is written wrongly
        }
    } else if (words[0] == "free") {
        needs(3, "free X Y");
        rules.free.push_back({number(words[1]), number(words[2])});
    } else if (words[0] == "cross") {
        needs(7, "cross FROM TO X1 Y1 X2 Y2");
        rules.lines.push_back({words[1], words[2], number(words[3]), number(words[4]), number(words[5]), number(words[6])});
    } else if (words[0] == "layer" || words[0] == "path") {
        needs(2, "layer NAME, or: path NAME");
        (words[0] == "layer" ? rules.layers : rules.paths).push_back(words[1]);
    } else if (words[0] == "has") {
        needs(2, "has NAME=VALUE ...");
        for (std::size_t i = 1; i < words.size(); i++) {
            // Cuts at the first =, so a value can contain more of them: a=b=c sets a to b=c. A
            // later line with the same name replaces the value.
            const auto cut = words[i].find('=');
            if (cut == std::string::npos) throw std::runtime_error(fmt::format("'{}' should be NAME=VALUE", words[i]));
            rules.facts[words[i].substr(0, cut)] = words[i].substr(cut + 1);
        }
    } else if (words[0] == "object") {
        needs(4, "object TYPE X Y [FIELD=VALUE ...]");
        rules.objects.push_back({words[1], number(words[2]), number(words[3]), {words.begin() + 4, words.end()}});
        for (const std::string& field : rules.objects.back().fields) tiled::property_from(field);  // throws if the field is written wrongly
    } else {
        throw std::runtime_error(fmt::format("a room has size, entrance, door, object, has, free, cross, layer and path, not '{}'", words[0]));
    }
}

// --- Grey rooms ------------------------------------------------------------------------------------------------------

constexpr int cell = 40;
constexpr int floor_tile = 1, wall_tile = 3, front_tile = 4, door_tile = 5, entrance_tile = 6;  // of assets/tilesets/grey.tiles, counted from 1
constexpr int sheet_columns = 16;
constexpr int top_wall = 2;          // cells: the wall's upper side and its front
constexpr int behind_all = 1000300;  // the depth of floor and walls: marks on the floor and televisions on the wall are in front of them
constexpr int figure_width = 20, feet_top = 28, feet_height = 10;  // of the player, in art pixels

class GreyRoom {
public:
    // Throws if the room isn't in rooms. The size in the rules is raised to at least one view and
    // rounded up to whole cells: without a size, a dark room has 16 x 12 cells and a light one 8 x
    // 6.
    GreyRoom(const std::string& name, const Rooms& rooms)
        : name(name),
          rooms(rooms),
          rules(rooms.at(name)),
          map(cells(std::max(rules.width, rules.light ? 320 : 640)), cells(std::max(rules.height, rules.light ? 240 : 480)), cell) {
        for (int y = 0; y < map.rows; y++)
            for (int x = 0; x < map.columns; x++) {
                const bool edge = x == 0 || x == map.columns - 1 || y == 0 || y == map.rows - 1;
                // Row 0 is already an edge, so only row 1 gets the wall's front. The floor repeats
                // a square of 2 x 2 tiles, numbers 1 and 2 from the sheet's first row and 17 and
                // 18 from its second.
                tiles.push_back(edge ? wall_tile : y < top_wall ? front_tile : floor_tile + x % 2 + y % 2 * sheet_columns);
            }
    }

    // To be called once per object, because each step adds to the map. The doors come before the
    // other entrances, which take only names that no door has placed.
    std::string text() {
        map.add_tile_set("grey");
        put_doors();
        put_other_entrances();
        for (const Rules::Object& object : rules.objects) {
            json fields = json::array();
            for (const std::string& field : object.fields) fields.push_back(tiled::property_from(field));
            map.add_object(object.type, {object.x, object.y}, fields);
        }
        // Divides before multiplying, so the player starts on the corner of a cell: with 17
        // columns at 8 * 40 = 320, not at 340.
        map.add_object("obj_mainchara", {map.columns / 2 * cell, map.rows / 2 * cell});
        std::vector<bool> solid;
        // Read from the grid after the doors have replaced their wall tiles; otherwise the doors
        // would be walled up.
        for (const int tile : tiles) solid.push_back(tile == wall_tile || tile == front_tile);
        map.add_walls(solid);
        map.add_tiles("ground", tiles)["properties"] = json::array({tiled::property("depth", behind_all)});
        if (rules.light) map.properties = json::array({tiled::property("view_width", 320), tiled::property("view_height", 240)});
        return map.text();
    }

private:
    enum class Side { left, right, top };
    struct Way {
        Rules::Door door;
        Side side;
    };

    // Rounds up: 640 pixels are 16 cells, 650 are 17.
    static int cells(int pixels) { return (pixels + cell - 1) / cell; }

    // Doors to earlier rooms are on the left, to later ones on the right, all others at the top.
    std::vector<Way> ways() const {
        std::vector<Way> all;
        // A room that isn't in the tables counts as 0, like one that isn't on the story's way, so
        // a door to it goes to the top.
        const auto story = [&](const std::string& room) { return rooms.contains(room) ? rooms.at(room).story : 0; };
        for (const Rules::Door& door : rules.doors) {
            const int there = story(door.room);
            // A door to a room with the same story number isn't earlier, and so goes to the right.
            all.push_back({door, there == 0 || rules.story == 0 ? Side::top : there < rules.story ? Side::left : Side::right});
        }
        // If no door leads to the story's next room, because a scene does, a door is added: the whole story can be walked through.
        const std::string* next = nullptr;
        // Takes the lowest story number above this room's: from 3, a room with 4 wins over one
        // with 5. If two rooms share that number, the first by name stays, as the map is sorted
        // and the comparison is strict.
        for (const auto& [room, other] : rooms)
            if (rules.story > 0 && other.story > rules.story && (!next || other.story < story(*next))) next = &room;
        // One door to that room is enough, whatever its entrance.
        if (next && std::ranges::none_of(all, [&](const Way& way) { return way.door.room == *next; })) all.push_back({{*next, "-"}, Side::right});
        return all;
    }

    void put_doors() {
        const std::vector<Way> all = ways();
        // The order of the sides matters when doors on two sides would place the same entrance:
        // the first one places it.
        for (const Side side : {Side::left, Side::right, Side::top}) {
            const auto count = std::ranges::count(all, side, &Way::side);
            int place = 0;
            for (const Way& way : all) {
                if (way.side != side) continue;
                place++;
                // Spreads the doors evenly, multiplying before the division to lose less: two at
                // the top of 16 columns are in columns 5 and 10.
                const int x = side == Side::left ? 0 : side == Side::right ? map.columns - 1 : static_cast<int>(map.columns * place / (count + 1));
                // Doors at the top are in the wall's front, row 1. Those at the sides stay between
                // the front and the bottom wall: a single one in 12 rows is in row 2 + 9 * 1 / 2 =
                // 6.
                const int y = side == Side::top ? 1 : top_wall + static_cast<int>((map.rows - top_wall - 1) * place / (count + 1));
                put_door(way.door, x, y, side);
            }
        }
    }

    void put_door(const Rules::Door& door, int x, int y, Side side) {
        tile(x, y) = door_tile;
        json fields = json::array({tiled::property("doorRoom", door.room), tiled::property("doorEntrance", door.entrance)});
        for (const std::string& field : door.fields) fields.push_back(tiled::property_from(field));
        map.add_object("obj_doorAny", {x * cell, y * cell, cell, cell}, fields);

        // Places the entrance for the way back, to which the other room's door leads, in front of this door.
        const auto there = rooms.find(door.room);
        // The door itself stays in the map even if its room is unknown; only the way back is left
        // out.
        if (there == rooms.end()) return;
        // Two cells inwards leave one free cell between door and entrance: for a left door in
        // column 0 the entrance is in column 2, for a top door in row 1 it is in row 3.
        for (const Rules::Door& back : there->second.doors)
            if (back.room == name) put_entrance(back.entrance, x + (side == Side::left ? 2 : side == Side::right ? -2 : 0), y + (side == Side::top ? 2 : 0));
    }

    void put_other_entrances() {
        int x = map.columns / 4;
        for (const std::string& entrance : rules.entrances) {
            // Tested here as well as in put_entrance(), so that an entrance already placed doesn't
            // use up a position in this row.
            if (std::ranges::find(placed, entrance) != placed.end()) continue;
            // With 16 x 12 cells they are in row 9, in columns 4, 6, 8 and so on. The limit keeps
            // them out of the right wall; those beyond it share the last column before the wall.
            put_entrance(entrance, std::min(x, map.columns - 2), map.rows - 3);
            x += 2;
        }
    }

    // Places an entrance so that the player's feet are in this cell.
    void put_entrance(const std::string& entrance, int x, int y) {
        // Several doors can name the same entrance. The first place is kept, so a name has one
        // marker.
        if (entrance == "-" || std::ranges::find(placed, entrance) != placed.end()) return;
        placed.push_back(entrance);
        tile(x, y) = entrance_tile;
        const int scale = rules.light ? 1 : 2;
        // Centres the feet in the cell, then goes up by their distance from the figure's top. In a
        // dark room, cell 2, 6 gives 80, 240 + 10 - 56 = 194, so the feet are from 250 to 270 in a
        // cell from 240 to 280.
        const tiled::Rectangle at{x * cell + (cell - figure_width * scale) / 2, y * cell + (cell - feet_height * scale) / 2 - feet_top * scale};
        const bool own_type = std::string_view("ABCDEFrstuvwX").find(entrance) != std::string_view::npos;
        // Other letters share one type and are told apart by the frame, counted from 1 for A: G is
        // 7. entrance_of() in rooms_check.cpp turns this back into the letter.
        if (own_type) map.add_object("obj_marker" + entrance, at);
        else map.add_object("obj_markerAny", at, json::array({tiled::property("frame", entrance[0] - 'A' + 1)}));
    }

    // The grid is stored row by row, in the order in which the constructor fills it. There is no
    // bounds check.
    int& tile(int x, int y) { return tiles[static_cast<std::size_t>(y * map.columns + x)]; }

    // References, so the name and the rooms must outlive this object. `rules` has to stay before
    // `map`, whose size is computed from it.
    const std::string& name;
    const Rooms& rooms;
    const Rules& rules;
    tiled::Map map;
    std::vector<int> tiles;
    std::vector<std::string> placed;  // entrances
};

}  // namespace

std::string mistake_in_target(const Rooms& rooms, const std::string& room, const std::string& entrance) {
    const auto there = rooms.find(room);
    if (there == rooms.end()) return fmt::format("a door leads to {}, which doesn't exist", room);
    const std::vector<std::string>& known = there->second.entrances;
    // A room that lists no entrances accepts any name, since there is nothing to compare with. The
    // entrance - needs only the room to exist.
    if (entrance == "-" || known.empty() || std::ranges::find(known, entrance) != known.end()) return "";
    return fmt::format("a door leads to entrance {} of {}, which has only {}", entrance, room, fmt::join(known, ", "));
}

Rooms read_rooms(const path& assets, std::vector<std::string>& mistakes) {
    Rooms rooms;
    const Table table(tables_in(assets / "rooms"));
    // Each of these columns is tested for values that occur twice, as each identifies a room.
    for (const char* own : {"name", "id", "index"})
        for (const std::string& mistake : duplicates(table, own)) mistakes.push_back("assets/rooms: " + mistake);
    for (const auto& row : table) {
        Rules rules;
        rules.light = row["light"] == "1";
        if (!row["story"].empty()) rules.story = number(row["story"]);
        const path file = assets / "rooms" / (row["name"] + ".rules");
        int line = 0;
        if (std::filesystem::exists(file))
            for (const std::string& text : split(read_text(file), '\n')) {
                // Counted before anything can throw, and for blank lines too, so that the number
                // in a message is that of the line in the file.
                line++;
                try {
                    // read_line() looks at the first word without a test, so blank lines must not
                    // get there.
                    if (const auto order = words(text); !order.empty()) read_line(order, rules);
                } catch (const std::exception& error) {
                    mistakes.push_back(fmt::format("{}:{}: {}", file.string(), line, error.what()));
                }
            }
        // Also done for a room without a .rules file, which keeps the default rules. If a name
        // occurs twice, emplace keeps the first row's rules.
        rooms.emplace(row["name"], std::move(rules));
    }
    for (const auto& entry : std::filesystem::directory_iterator(assets / "rooms"))
        if (const path& file = entry.path(); file.extension() != ".tsv" && !rooms.contains(file.stem().string()))
            mistakes.push_back(fmt::format("{}: no table in assets/rooms has a line for {}", file.string(), file.stem().string()));
    // Needs a loop of its own after the tables are read, because a door can lead to a room from a
    // later row.
    for (const auto& [name, rules] : rooms)
        for (const Rules::Door& door : rules.doors)
            if (const std::string wrong = mistake_in_target(rooms, door.room, door.entrance); !wrong.empty())
                mistakes.push_back(fmt::format("{}: {}", (assets / "rooms" / (name + ".rules")).string(), wrong));
    return rooms;
}

// Older rooms have an index, their number in old saved files. The others follow in the order of their ids.
std::string room_rows(const path& assets) {
    const Table table(tables_in(assets / "rooms"));
    std::vector<const Table::Row*> rows;
    for (const Table::Row& row : table) rows.push_back(&row);
    // The 0 in front makes a row with neither index nor id count as 0 instead of passing an empty
    // text to number().
    const auto place = [](const Table::Row* row) { return number("0" + ((*row)["index"].empty() ? (*row)["id"] : (*row)["index"])); };
    // Sorts pointers into the table, so the table must stay unchanged. Rows with equal numbers
    // keep their order.
    std::ranges::stable_sort(rows, {}, place);
    std::vector<std::string> mistakes;  // build() reports them
    const Rooms rules = read_rooms(assets, mistakes);
    // Each fact that any room sets becomes a column of its own, in alphabetical order. Rooms that
    // don't set it get an empty cell, so the rows stay equally long.
    std::set<std::string> facts;
    for (const auto& [room, room_rules] : rules)
        for (const auto& [fact, value] : room_rules.facts) facts.insert(fact);
    std::vector<std::string> columns{"name", "id", "index", "place", "light", "story"};
    std::string text = fmt::format("{}", fmt::join(columns, "\t"));
    for (const std::string& fact : facts) text += "\t" + fact;
    for (const Table::Row* row : rows) {
        // The line break comes before the name, not after a row, which is why the last one is
        // added at the end.
        for (const std::string& column : columns) text += (column == "name" ? "\n" : "\t") + (*row)[column];
        const auto& room_facts = rules.at((*row)["name"]).facts;
        for (const std::string& fact : facts) text += "\t" + (room_facts.contains(fact) ? room_facts.at(fact) : "");
    }
    return text + "\n";
}

std::string rules_hash(const path& assets) {
    std::vector<path> files;
    for (const auto& entry : std::filesystem::directory_iterator(assets / "rooms"))
        if (entry.path().extension() == ".rules" || entry.path().extension() == ".tsv") files.push_back(entry.path());
    // The order in which a folder is listed isn't specified, and the hash depends on the order, so
    // without sorting equal files could give different hashes.
    std::ranges::sort(files);
    Hash hash;
    // The name goes in too, so renaming a file changes the hash, but the folder above it doesn't
    // count.
    for (const path& file : files) hash << file.filename().string() << read_text(file);
    return hash.text();
}

std::string grey_room(const std::string& name, const Rooms& rooms) { return GreyRoom(name, rooms).text(); }

}  // namespace resc
