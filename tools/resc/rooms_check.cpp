// Checks whether a map keeps the room's rules, on which scenes and doors rely.
#include <fmt/ranges.h>

#include <algorithm>
#include <cmath>

#include "rooms.hpp"
#include "tiled.hpp"

namespace resc {

namespace {

using tiled::json;

// Multiplied by the object's xscale and yscale in read_thing().
constexpr double wall_size = 40, door_size = 20;  // room pixels, of an object without a size in the map
constexpr double talk_distance = 24;              // distance in art pixels from which the player can talk to a figure or read a thing
// Beginnings of types, not whole types: answers() accepts whatever follows them.
constexpr std::string_view answering[] = {"obj_npc_room", "obj_npc_facing", "obj_npc_sign", "obj_readable_room", "obj_savepoint", "obj_treasure_room"};

struct Area {
    double x = 0, y = 0, w = 0, h = 0;
    // Areas that only share an edge don't touch: one from 0 to 40 and one starting at 40 are
    // apart. Floor::block() follows the same rule.
    bool touches(const Area& other) const { return x < other.x + other.w && other.x < x + w && y < other.y + other.h && other.y < y + h; }
};

// An object of the map with its properties by name. field() gives a value as text, whether the map
// stores it as a text or a number: both "3" and 3 become 3. A missing field is the same as an
// empty one.
struct Thing {
    std::string type;
    Area area;
    bool is_stretched = false;
    json fields = json::object();
    std::string field(const std::string& name) const {
        if (!fields.contains(name)) return "";
        const json& value = fields[name];
        return value.is_string() ? value.get<std::string>() : value.dump();
    }
};

// What the checks need of a Tiled map, with the groups of layers flattened. A required key that is
// missing throws a json exception, which broken_rules() turns into its message.
struct Map {
    int width = 0, height = 0;
    std::vector<Thing> things;
    std::vector<std::string> layers, paths;

    explicit Map(const json& map)
        : width(map.at("width").get<int>() * map.at("tilewidth").get<int>()), height(map.at("height").get<int>() * map.at("tileheight").get<int>()) {
        read(map.at("layers"));
    }

private:
    void read(const json& list) {
        for (const json& layer : list) {
            // The name of a group is kept as well as those of the layers inside it, so a rule can
            // ask for either.
            layers.push_back(layer.at("name"));
            if (layer.contains("layers")) read(layer["layers"]);
            for (const json& object : layer.value("objects", json::array())) {
                // Lines and polygons count as paths by their name alone. They don't become things,
                // so they never block the way.
                if (object.contains("polyline") || object.contains("polygon")) paths.push_back(object.value("name", ""));
                else things.push_back(read_thing(object));
            }
        }
    }

    static Thing read_thing(const json& object) {
        Thing thing{object.value("type", ""), {object.at("x"), object.at("y"), object.value("width", 0.0), object.value("height", 0.0)}};
        // Has to be noted before the usual size is filled in below, as afterwards every thing
        // could seem to have a size from the map. picture_area() relies on it.
        thing.is_stretched = thing.area.w > 0;
        for (const json& property : object.value("properties", json::array())) thing.fields[property.at("name").get<std::string>()] = property.at("value");
        const double usual = is_wall(thing) ? wall_size : door_size;
        // Width and height are filled in separately. A wall without a size and with an xscale of 3
        // is 40 * 3 = 120 wide.
        if (thing.area.w <= 0) thing.area.w = usual * thing.fields.value("xscale", 1.0);
        if (thing.area.h <= 0) thing.area.h = usual * thing.fields.value("yscale", 1.0);
        return thing;
    }

public:
    static bool is_wall(const Thing& thing) { return thing.type.starts_with("obj_solid"); }
};

// Returns the letter of a marker, or an empty text for other things. Frame 7 of obj_markerAny
// gives G; the other types have the letter as their 11th character, right after obj_marker.
std::string entrance_of(const Thing& marker) {
    if (marker.type == "obj_markerAny") return std::string(1, static_cast<char>('A' + std::atoi(marker.field("frame").c_str()) - 1));
    return marker.type.starts_with("obj_marker") && marker.type.size() == 11 ? marker.type.substr(10) : "";
}

// A grid of positions, a few pixels apart. Those where the player's feet would touch a wall are blocked.
class Floor {
public:
    // One more position than there are whole steps, so that both borders are included: a width of
    // 640 with a step of 4 gives 161 columns.
    Floor(const Map& map, const Area& feet, int step)
        : feet(feet), step(step), columns(map.width / step + 1), rows(map.height / step + 1), blocked(static_cast<std::size_t>(columns * rows)) {
        for (const Thing& thing : map.things)
            if (Map::is_wall(thing)) block(thing.area);
    }

    // Blocks positions of the player, not of the feet, so the wall is extended by the feet's size
    // and moved by their offset. With feet 40 wide at offset 0 and a step of 4, a wall from 200 to
    // 240 blocks columns 41 to 59, which are 164 to 236. At 160 and 240 the feet only meet its
    // edge, so these stay free.
    void block(const Area& wall) {
        // Both ends are limited to the grid, so a wall partly outside of the room blocks only the
        // positions inside, and one far away none.
        const auto first = [&](double at) { return std::max(0, static_cast<int>(std::floor(at / step)) + 1); };
        const auto last = [&](double at, int most) { return std::min(most - 1, static_cast<int>(std::ceil(at / step)) - 1); };
        for (int y = first(wall.y - feet.y - feet.h); y <= last(wall.y + wall.h - feet.y, rows); y++)
            for (int x = first(wall.x - feet.x - feet.w); x <= last(wall.x + wall.w - feet.x, columns); x++) blocked[place(x, y)] = true;
    }

    bool is_free(double x, double y) const {
        // Takes the nearest position of the grid: with a step of 4, 81 belongs to column 20. A
        // point outside of the grid isn't free.
        const int column = static_cast<int>(std::lround(x / step)), row = static_cast<int>(std::lround(y / step));
        return column >= 0 && row >= 0 && column < columns && row < rows && !blocked[place(column, row)];
    }

    // Returns for each position whether the player can walk there from x, y.
    std::vector<bool> walk_from(double x, double y) const {
        std::vector<bool> reachable(blocked.size());
        // The result has its full size even when the start is blocked, so callers can use it
        // without a further test.
        if (!is_free(x, y)) return reachable;
        std::vector<std::pair<int, int>> open{{static_cast<int>(std::lround(x / step)), static_cast<int>(std::lround(y / step))}};
        while (!open.empty()) {
            const auto [i, j] = open.back();
            open.pop_back();
            // The bounds must be tested first, because place() would turn a position outside into
            // a wrong index. A position can be in the list several times; the test for reachable
            // ones drops the repeats and ends the search.
            if (i < 0 || j < 0 || i >= columns || j >= rows || reachable[place(i, j)] || blocked[place(i, j)]) continue;
            reachable[place(i, j)] = true;
            // Only straight steps, so the search can't slip diagonally between two blocked
            // positions.
            open.insert(open.end(), {{i + 1, j}, {i - 1, j}, {i, j + 1}, {i, j - 1}});
        }
        return reachable;
    }

    bool reaches(const std::vector<bool>& reachable, const Area& area) const {
        // Puts the feet on each reachable position and looks for an overlap, so a door counts as
        // reached when the feet touch it, not when the player's position is inside it.
        for (int y = 0; y < rows; y++)
            for (int x = 0; x < columns; x++)
                if (reachable[place(x, y)] && area.touches({x * step + feet.x, y * step + feet.y, feet.w, feet.h})) return true;
        return false;
    }

private:
    std::size_t place(int x, int y) const { return static_cast<std::size_t>(y * columns + x); }

    Area feet;  // relative to the player's position
    int step, columns, rows;
    // Must stay after columns and rows, from which the constructor computes its size.
    std::vector<bool> blocked;
};

// Compares one map with the rules of its room. The single checks add their messages to `told` and
// go on, so one run shows as many mistakes as possible.
class Check {
public:
    // The room must be in rooms, or at() throws. this->map is the map already read, as the
    // parameter of the same name hides it. The grid's step is two art pixels: 4 room pixels in the
    // dark world, 2 in the light one.
    Check(const std::string& name, const json& map, const Rooms& rooms, const Registry& pictures)
        : map(map),
          rooms(rooms),
          pictures(pictures),
          rules(rooms.at(name)),
          scale(rules.light ? 1 : 2),
          feet(feet_of(pictures, scale)),
          floor(this->map, feet, static_cast<int>(scale) * 2) {}

    // To be called once, because the messages are moved out at the end.
    std::vector<std::string> run() {
        // A minimum of 0 is never missed, so rooms without a size rule pass.
        if (map.width < rules.width || map.height < rules.height)
            tell("the room is {} x {}, but scenes need {} x {}", map.width, map.height, rules.width, rules.height);
        for (const std::string& layer : rules.layers)
            if (std::ranges::find(map.layers, layer) == map.layers.end()) tell("there is no layer called {}", layer);
        for (const std::string& path : rules.paths)
            if (std::ranges::find(map.paths, path) == map.paths.end()) tell("there is no path called {}", path);
        for (const Rules::Object& object : rules.objects) check_object(object);
        for (const std::string& entrance : rules.entrances)
            if (!marker(entrance)) tell("entrance {} has no obj_marker{}", entrance, entrance);
        // A room without entrances in its rules needs no player.
        if (!rules.entrances.empty() && std::ranges::find(map.things, "obj_mainchara", &Thing::type) == map.things.end())
            tell("there is no obj_mainchara, the player");
        // If several doors fit, only the first one in the map is asked for the fields.
        for (const Rules::Door& door : rules.doors)
            if (const Thing* there = door_to(door); !there)
                tell("there is no door to {}, entrance {}: an obj_doorAny with doorRoom={} doorEntrance={}", door.room, door.entrance, door.room,
                     door.entrance);
            else if (!has_fields(*there, door.fields)) tell("the door to {} needs {}", door.room, fmt::join(door.fields, " "));
        // Tested with the player's feet, whatever figure the scene places. A point outside of the
        // grid is reported in the same way.
        for (const auto& [x, y] : rules.free)
            if (!floor.is_free(x, y)) tell("a scene places a figure at {}, {}, but there is a wall", x, y);
        // The map can have doors that the rules don't name, so their targets are tested here too;
        // read_rooms() tests those in the rules.
        for (const Thing& thing : map.things)
            if (is_door(thing)) check_target(thing);
        // An itemflag in the room's facts stands for the chests that have none of their own, so
        // they are looked at only without it.
        if (!rules.facts.contains("itemflag") &&
            std::ranges::any_of(map.things, [](const Thing& it) { return it.type == "obj_treasure_room" && it.field("itemflag").empty(); }))
            tell("the chest has no contents; add to the rules: has itemflag=flag.NAME itemtype=item itemidchest=item.NAME");
        check_ways();
        return std::move(told);
    }

private:
    static Area feet_of(const Registry& pictures, double scale) {
        const auto player = pictures.find("spr_rovad");
        if (player == pictures.end()) return {};
        const Box& box = player->second.box;
        // The box includes its right and bottom pixels, hence the + 1: from 0 to 19 are 20 art
        // pixels, or 40 room pixels at scale 2. Without the picture, the feet are a point at the
        // player's position.
        return {box.left * scale, box.top * scale, (box.right - box.left + 1) * scale, (box.bottom - box.top + 1) * scale};
    }

    // A door object without doorRoom isn't counted, so it is neither tested for its target nor for
    // the ways to it.
    static bool is_door(const Thing& thing) { return thing.type.starts_with("obj_door") && !thing.field("doorRoom").empty(); }

    template <class... Words>
    void tell(fmt::format_string<Words...> text, Words&&... words) {
        told.push_back(fmt::format(text, std::forward<Words>(words)...));
    }

    const Thing* marker(const std::string& entrance) const {
        // The first marker of that name counts. The pointer leads into `map`, which is constant
        // and lives as long as this object.
        const auto found = std::ranges::find(map.things, entrance, entrance_of);
        return found == map.things.end() ? nullptr : &*found;
    }

    const Thing* door_to(const Rules::Door& door) const {
        const auto leads = [&](const Thing& thing) {
            // An entrance of - in the rules accepts a door to that room with any entrance.
            return is_door(thing) && thing.field("doorRoom") == door.room && (door.entrance == "-" || thing.field("doorEntrance") == door.entrance);
        };
        const auto found = std::ranges::find_if(map.things, leads);
        return found == map.things.end() ? nullptr : &*found;
    }

    static bool has_fields(const Thing& thing, const std::vector<std::string>& fields) {
        // Further fields of the thing don't matter, and an empty list is always fulfilled.
        return std::ranges::all_of(fields, [&](const std::string& field) {
            const json wanted = tiled::property_from(field);
            if (!thing.fields.contains(wanted["name"])) return false;
            const json &there = thing.fields[wanted["name"]], &value = wanted["value"];
            return there == value || (there.is_string() && there.get<std::string>() == field.substr(field.find('=') + 1));  // or the text "1" for 1
        });
    }

    void check_object(const Rules::Object& object) {
        // The position isn't compared, so an object may be moved within the map. The one from the
        // rules only helps to find where it belongs.
        const auto same = [&](const Thing& thing) { return thing.type == object.type && has_fields(thing, object.fields); };
        const auto found = std::ranges::find_if(map.things, same);
        if (found == map.things.end()) {
            std::string wanted = object.type;
            for (const std::string& field : object.fields) wanted += " " + field;
            return tell("there is no {} (required near {}, {} by the room's .rules): add it to the map", wanted, object.x, object.y);
        }
        const Area room{0, 0, map.width * 1.0, map.height * 1.0}, at{object.x * 1.0, object.y * 1.0, 1, 1};
        const bool is_there = std::ranges::any_of(map.things, [&](const Thing& thing) { return same(thing) && thing.area.touches(at); });
        // Reported only if the object is at the place from the rules and that place is outside.
        // Figures and things to read are left to check_answers(), because the player may reach
        // them from inside the room.
        if (is_there && !room.touches(at) && !answers(object.type))
            tell("the {} at {}, {} lies outside of the room, which is {} x {}", object.type, object.x, object.y, map.width, map.height);
    }

    // Returns the area of a thing: its size in the map, or else that of its picture.
    Area picture_area(const Thing& thing) const {
        // Chests have a fixed picture, other things name theirs in the field sprite. Without a
        // known picture, the usual size from read_thing() remains.
        const auto picture = pictures.find(thing.type == "obj_treasure_room" ? "spr_treasurebox" : thing.field("sprite"));
        if (thing.is_stretched || picture == pictures.end()) return thing.area;
        const Row& row = picture->second;
        const double width = row.width * scale, origin = row.xorigin * scale;
        const bool mirrored = thing.fields.value("xscale", 1.0) < 0;
        // Mirroring swaps the parts left and right of the origin. A picture 40 wide with its
        // origin at 10, placed at 100, starts at 90, but mirrored at 100 - 30 = 70.
        return {thing.area.x - (mirrored ? width - origin : origin), thing.area.y - row.yorigin * scale, width, row.height * scale};
    }

    static bool answers(std::string_view type) {
        return std::ranges::any_of(answering, [&](std::string_view start) { return type.starts_with(start); });
    }

    void check_answers(const std::vector<bool>& reachable) {
        for (const Thing& thing : map.things) {
            if (!answers(thing.type)) continue;
            const Area it = picture_area(thing);
            const double far = talk_distance * scale;
            // Grows the area by the talking distance on each side, 48 room pixels in the dark
            // world, and asks whether the feet can touch that.
            if (!floor.reaches(reachable, {it.x - far, it.y - far, it.w + 2 * far, it.h + 2 * far}))
                tell("the player can't reach the {} at {}, {}: it is in a wall, behind one, or outside of the room", thing.type, thing.area.x, thing.area.y);
        }
    }

    void check_target(const Thing& door) {
        // Added directly, since tell() takes a format text and this message is already complete.
        if (const std::string wrong = mistake_in_target(rooms, door.field("doorRoom"), door.field("doorEntrance")); !wrong.empty()) told.push_back(wrong);
    }

    // Walks from each entrance on its own, as each door must be reachable from each of them. For
    // figures and things to read, one entrance is enough, so the results are also joined in
    // `reached`.
    void check_ways() {
        std::vector<bool> reached;  // from any entrance
        for (const Thing& from : map.things) {
            const std::string entrance = entrance_of(from);
            if (entrance.empty()) continue;
            if (!floor.is_free(from.area.x, from.area.y)) {
                tell("entrance {} is in a wall", entrance);
                // Without this, a blocked entrance would also bring a message for each door.
                continue;
            }
            const auto reachable = floor.walk_from(from.area.x, from.area.y);
            // Changes the size only for the first free entrance, as the results have one size. If
            // there is none, `reached` stays empty and check_answers() is left out.
            reached.resize(reachable.size());
            for (std::size_t i = 0; i < reachable.size(); i++) reached[i] = reached[i] || reachable[i];
            for (const Thing& door : map.things)
                if (is_door(door) && !floor.reaches(reachable, door.area))
                    tell("the player can't get from entrance {} to the door to {}: walls are in the way", entrance, door.field("doorRoom"));
        }
        if (!reached.empty()) check_answers(reached);
        for (const Rules::Line& line : rules.lines) check_line(line);
    }

    // Treats the line as a wall and walks again: if the second entrance can still be reached,
    // there is a way around the line.
    void check_line(const Rules::Line& line) {
        const Thing *from = marker(line.from), *to = marker(line.to);
        if (!from || !to) return;  // run() reports missing entrances
        // A copy, so that the added wall affects neither the other lines nor later checks.
        Floor walled = floor;
        // The wall is the rectangle around the line, at least 2 pixels thick: 320, 0 to 320, 480
        // becomes 2 x 480. A slanted line from 100, 100 to 200, 150 blocks the whole 100 x 50.
        const Area wall{static_cast<double>(std::min(line.x1, line.x2)), static_cast<double>(std::min(line.y1, line.y2)),
                        std::max(2.0, std::abs(line.x2 - line.x1) * 1.0), std::max(2.0, std::abs(line.y2 - line.y1) * 1.0)};
        walled.block(wall);
        const auto reachable = walled.walk_from(from->area.x, from->area.y);
        // The target is where the feet would be if the player stood at the second marker.
        if (walled.reaches(reachable, {to->area.x + feet.x, to->area.y + feet.y, feet.w, feet.h}))
            tell("the way from entrance {} to {} has to cross the line {}, {} to {}, {}, but there is a way around it", line.from, line.to, line.x1, line.y1,
                 line.x2, line.y2);
    }

    // The order of these members matters: `rules` gives the scale, the scale gives the feet, and
    // the floor needs the map, the scale and the feet.
    const Map map;
    const Rooms& rooms;
    const Registry& pictures;
    const Rules& rules;
    double scale;  // the dark world shows figures doubled
    Area feet;
    Floor floor;
    std::vector<std::string> told;
};

}  // namespace

// Text that isn't JSON and JSON without the expected keys end in the same message, which is then
// the only one returned. Other exceptions, such as that for an unknown room, go on to the caller.
std::vector<std::string> broken_rules(const std::string& name, const std::string& map, const Rooms& rooms, const Registry& pictures) {
    try {
        return Check(name, json::parse(map), rooms, pictures).run();
    } catch (const json::exception& error) {
        return {fmt::format("isn't a Tiled map: {}", error.what())};
    }
}

}  // namespace resc
