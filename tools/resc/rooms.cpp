#include "rooms.hpp"

#include <fmt/format.h>

#include <algorithm>
#include <nlohmann/json.hpp>

#include "table.hpp"

namespace resc {

namespace {

using nlohmann::json;

// --- Rules ---------------------------------------------------------------------------------------------------------

void read_line(const std::vector<std::string>& words, Rules& rules) {
    const auto needs = [&](std::size_t count, const char* form) {
        if (words.size() < count) throw std::runtime_error(fmt::format("write: {}", form));
    };
    if (words[0] == "size") {
        needs(3, "size WIDTH HEIGHT");
        rules.width = number(words[1]);
        rules.height = number(words[2]);
    } else if (words[0] == "entrance") {
        rules.entrances.insert(rules.entrances.end(), words.begin() + 1, words.end());
    } else if (words[0] == "door") {
        needs(3, "door ROOM ENTRANCE [fade]");
        rules.doors.push_back({words[1], words[2], words.size() > 3 && words[3] == "fade"});
    } else if (words[0] == "free") {
        needs(3, "free X Y");
        rules.free.push_back({number(words[1]), number(words[2])});
    } else if (words[0] == "cross") {
        needs(7, "cross FROM TO X1 Y1 X2 Y2");
        rules.lines.push_back({words[1], words[2], number(words[3]), number(words[4]), number(words[5]), number(words[6])});
    } else if (words[0] == "layer" || words[0] == "path") {
        needs(2, "layer NAME, or: path NAME");
        (words[0] == "layer" ? rules.layers : rules.paths).push_back(words[1]);
    } else if (words[0] == "object") {
        needs(4, "object TYPE X Y [FIELD=VALUE ...]");
        Rules::Object object{words[1], number(words[2]), number(words[3]), {}};
        for (std::size_t i = 4; i < words.size(); i++) {
            const auto cut = words[i].find('=');
            if (cut == std::string::npos) throw std::runtime_error(fmt::format("'{}' should be FIELD=VALUE", words[i]));
            object.fields.emplace_back(words[i].substr(0, cut), words[i].substr(cut + 1));
        }
        rules.objects.push_back(std::move(object));
    } else {
        throw std::runtime_error(fmt::format("a room has size, entrance, door, object, free, cross, layer and path, not '{}'", words[0]));
    }
}

// --- Grey rooms ------------------------------------------------------------------------------------------------------

constexpr int cell = 40;
constexpr int floor_tile = 1, wall_tile = 3, front_tile = 4, door_tile = 5, entrance_tile = 6;  // of assets/tilesets/grey.tiles, counted from 1
constexpr int sheet_columns = 16;
constexpr int top_wall = 2;  // its upper side and its front, in cells

class GreyRoom {
public:
    GreyRoom(const std::string& name, const Rooms& rooms) : name(name), rooms(rooms), rules(rooms.at(name)) {
        columns = (std::max(rules.width, rules.light ? 320 : 640) + cell - 1) / cell;
        rows = (std::max(rules.height, rules.light ? 240 : 480) + cell - 1) / cell;
        for (int y = 0; y < rows; y++)
            for (int x = 0; x < columns; x++) {
                const bool side = x == 0 || x == columns - 1 || y == rows - 1;
                tiles.push_back(y == 0 || side ? wall_tile : y < top_wall ? front_tile : floor_tile + x % 2 + y % 2 * sheet_columns);
            }
    }

    std::string map() {
        put_doors();
        put_other_entrances();
        for (const Rules::Object& object : rules.objects) {
            json fields = json::array();
            for (const auto& [field, value] : object.fields) fields.push_back(property(field, value));
            add(object.type, object.x, object.y, 0, 0, fields);
        }
        add("obj_mainchara", columns / 2 * cell, rows / 2 * cell);

        const json ground{{"id", 1}, {"name", "ground"}, {"type", "tilelayer"}, {"width", columns}, {"height", rows}, {"x", 0}, {"y", 0}, {"visible", true}, {"opacity", 1}, {"data", tiles}};
        const json things{{"id", 2}, {"name", "things"}, {"type", "objectgroup"}, {"visible", true}, {"opacity", 1}, {"objects", objects}};
        json map{{"type", "map"}, {"version", "1.10"}, {"orientation", "orthogonal"}, {"renderorder", "right-down"}, {"infinite", false}, {"width", columns}, {"height", rows},
                 {"tilewidth", cell}, {"tileheight", cell}, {"nextlayerid", 3}, {"nextobjectid", objects.size() + 1},
                 {"tilesets", {{{"firstgid", 1}, {"source", "../tilesets/grey.tsj"}}}}, {"layers", {ground, things}}};
        if (rules.light) map["properties"] = json::array({property("view_width", 320), property("view_height", 240)});
        return map.dump();
    }

private:
    enum class Side { left, right, top };
    struct Way {
        Rules::Door door;
        Side side;
    };

    // Back to the left, on to the right, everything else above.
    std::vector<Way> ways() const {
        std::vector<Way> all;
        const auto story = [&](const std::string& room) { return rooms.contains(room) ? rooms.at(room).story : 0; };
        for (const Rules::Door& door : rules.doors) {
            const int there = story(door.room);
            all.push_back({door, there == 0 || rules.story == 0 ? Side::top : there < rules.story ? Side::left : Side::right});
        }
        // Where only a scene leads on, a grey door does: one can walk through the whole chapter.
        const std::string* next = nullptr;
        for (const auto& [room, other] : rooms)
            if (rules.story > 0 && other.story > rules.story && (!next || other.story < story(*next))) next = &room;
        if (next && std::ranges::none_of(all, [&](const Way& way) { return way.door.room == *next; })) all.push_back({{*next, "-"}, Side::right});
        return all;
    }

    void put_doors() {
        const std::vector<Way> all = ways();
        for (const Side side : {Side::left, Side::right, Side::top}) {
            const auto count = std::ranges::count(all, side, &Way::side);
            int place = 0;
            for (const Way& way : all) {
                if (way.side != side) continue;
                place++;
                const int x = side == Side::left ? 0 : side == Side::right ? columns - 1 : static_cast<int>(columns * place / (count + 1));
                const int y = side == Side::top ? 1 : top_wall + static_cast<int>((rows - top_wall - 1) * place / (count + 1));
                put_door(way.door, x, y, side);
            }
        }
        for (int y = 0; y < rows; y++)
            for (int x = 0; x < columns; x++) put_wall(x, y);
    }

    void put_door(const Rules::Door& door, int x, int y, Side side) {
        tile(x, y) = door_tile;
        json fields = json::array({property("doorRoom", door.room), property("doorEntrance", door.entrance)});
        if (door.fade) fields.push_back(property("doorFadeMusic", 1));
        add("obj_doorAny", x * cell, y * cell, cell, cell, fields);

        // Who comes from there arrives here: the entrance that the door over there leads to.
        const auto there = rooms.find(door.room);
        if (there == rooms.end()) return;
        for (const Rules::Door& back : there->second.doors)
            if (back.room == name) put_entrance(back.entrance, x + (side == Side::left ? 2 : side == Side::right ? -2 : 0), y + (side == Side::top ? 2 : 0));
    }

    void put_other_entrances() {
        int x = columns / 4;
        for (const std::string& entrance : rules.entrances) {
            if (std::ranges::find(placed, entrance) != placed.end()) continue;
            put_entrance(entrance, std::min(x, columns - 2), rows - 3);
            x += 2;
        }
    }

    void put_entrance(const std::string& entrance, int x, int y) {
        if (entrance == "-" || std::ranges::find(placed, entrance) != placed.end()) return;
        placed.push_back(entrance);
        tile(x, y) = entrance_tile;
        const bool own_type = std::string_view("ABCDEFrstuvwX").find(entrance) != std::string_view::npos;
        if (own_type) add("obj_marker" + entrance, x * cell, y * cell);
        else add("obj_markerAny", x * cell, y * cell, 0, 0, json::array({property("frame", entrance[0] - 'A' + 1)}));
    }

    // Walls stand as long pieces, row by row.
    void put_wall(int x, int y) {
        const auto solid = [&](int column) { return column >= 0 && column < columns && (tile(column, y) == wall_tile || tile(column, y) == front_tile); };
        if (!solid(x) || solid(x - 1)) return;
        int end = x;
        while (solid(end)) end++;
        add("obj_solidblock", x * cell, y * cell, (end - x) * cell, cell);
    }

    int& tile(int x, int y) { return tiles[static_cast<std::size_t>(y * columns + x)]; }

    template <class Value>
    static json property(const std::string& field, const Value& value) {
        return {{"name", field}, {"type", std::is_convertible_v<Value, int> ? "int" : "string"}, {"value", value}};
    }

    void add(const std::string& type, int x, int y, int width = 0, int height = 0, const json& fields = json::array()) {
        json object{{"id", objects.size() + 1}, {"name", ""}, {"type", type}, {"x", x}, {"y", y}, {"width", width}, {"height", height}, {"rotation", 0}, {"visible", true}};
        if (width == 0) object["point"] = true;
        if (!fields.empty()) object["properties"] = fields;
        objects.push_back(object);
    }

    const std::string& name;
    const Rooms& rooms;
    const Rules& rules;
    int columns = 0, rows = 0;
    std::vector<int> tiles;
    std::vector<std::string> placed;  // entrances
    json objects = json::array();
};

}  // namespace

Rooms read_rooms(const path& assets, std::vector<std::string>& mistakes) {
    Rooms rooms;
    const Table table(assets / "rooms/registry.tsv");
    for (const auto& row : table) {
        Rules rules;
        rules.light = row["light"] == "1";
        if (!row["story"].empty()) rules.story = number(row["story"]);
        const path file = assets / "rooms" / (row["name"] + ".rules");
        int line = 0;
        if (std::filesystem::exists(file))
            for (const std::string& text : split(read_text(file), '\n')) {
                line++;
                try {
                    if (const auto order = words(text); !order.empty()) read_line(order, rules);
                } catch (const std::exception& error) {
                    mistakes.push_back(fmt::format("{}:{}: {}", file.string(), line, error.what()));
                }
            }
        rooms.emplace(row["name"], std::move(rules));
    }
    return rooms;
}

std::string rules_hash(const path& assets) {
    std::vector<path> files;
    for (const auto& entry : std::filesystem::directory_iterator(assets / "rooms"))
        if (entry.path().extension() == ".rules" || entry.path().extension() == ".tsv") files.push_back(entry.path());
    std::ranges::sort(files);
    Hash hash;
    for (const path& file : files) hash << file.filename().string() << read_text(file);
    return hash.text();
}

std::string grey_room(const std::string& name, const Rooms& rooms) { return GreyRoom(name, rooms).map(); }

}  // namespace resc
