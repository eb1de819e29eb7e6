/*
 * Tests the rules of the game's rooms against their maps. Some tests read the real rooms from
 * assets, relative to the working directory: they check each room against its rules, look for
 * missing tiles and walk through the doors from the first room on. The others use two made-up
 * rooms, hall and yard, and spoil a generated grey room in one way at a time to see that
 * broken_rules() notices it. The helpers change the parsed map in place, so a change reaches the
 * checks once the map is written out as text again.
 */
#include "rooms.hpp"

#include <doctest/doctest.h>
#include <fmt/ranges.h>

#include <nlohmann/json.hpp>
#include <set>

#include "canvas.hpp"

using namespace resc;
using nlohmann::json;

namespace {

Registry pictures() {
    // What is wrong with the registry is dropped here; the tests only need its entries.
    std::vector<std::string> mistakes;
    return read_registry("assets", mistakes);
}

// A hall with the yard to its right. The way through the hall crosses x = 300.
Rooms hall_and_yard() {
    Rules hall, yard;
    hall.story = 1;
    hall.entrances = {"A", "B"};
    // Only the hall has this fact. A chest is fine in the hall, therefore, but has no contents in
    // the yard, which the last test relies on.
    hall.facts = {{"itemflag", "flag.hall_chest"}};
    hall.doors = {{"room_yard", "B"}};
    hall.free = {{200, 200}};
    hall.lines = {{"B", "A", 300, 0, 300, 480}};
    yard.story = 2;
    yard.entrances = {"B"};
    yard.doors = {{"room_hall", "A"}};
    return {{"room_hall", hall}, {"room_yard", yard}};
}

// Expects the objects in the map's first layer, where grey rooms have them. It returns a
// reference, so that callers change the map itself.
json& things(json& map) { return map["layers"][0]["objects"]; }

// Returns a reference into the map, which stays valid only until an object is added. A missing
// type throws, so that a test can't pass by changing nothing.
json& first(json& map, const std::string& type) {
    for (json& thing : things(map))
        if (thing["type"] == type) return thing;
    throw std::runtime_error("the grey room has no " + type);
}

void add(json& map, const char* type, int x, int y) { things(map).push_back({{"type", type}, {"x", x}, {"y", y}}); }
void add_wall(json& map, int x, int y, int w, int h) { things(map).push_back({{"type", "obj_solidblock"}, {"x", x}, {"y", y}, {"width", w}, {"height", h}}); }

}  // namespace

// Checks all rooms together, each as the player finds it: drawn, or as a grey room made from its rules.
TEST_CASE("the rooms' rules fit together: every door leads to an existing entrance that can be reached") {
    std::vector<std::string> mistakes;
    const Rooms rooms = read_rooms("assets", mistakes);
    const Registry known = pictures();
    for (const auto& [name, rules] : rooms) {
        const path drawn = path("assets/rooms") / (name + ".tmj");
        // A drawn map takes precedence; a room without one is checked as the grey room that its
        // rules give.
        const std::string map = std::filesystem::exists(drawn) ? read_text(drawn) : grey_room(name, rooms);
        // All rooms are passed along, because a door is checked against the entrances of the room
        // it leads to.
        for (const std::string& broken : broken_rules(name, map, rooms, known)) mistakes.push_back(name + ": " + broken);
    }
    // Comparing the joined text with an empty one shows all mistakes at once when the test fails.
    CHECK(fmt::format("{}", fmt::join(mistakes, "\n")) == "");
    // Without any rooms the loop would check nothing and the test would pass.
    CHECK(rooms.size() > 200);
}

// Maps refer to tiles by number. A tile that is inserted, removed or resized renumbers all later ones, which leaves gaps in drawn rooms.
TEST_CASE("the tile sets have every tile that a room's map uses") {
    // The numbers of the tiles in each set, by the file's name without its extension, since maps
    // refer to the sets by path.
    std::map<std::string, std::set<unsigned>> tile_sets;
    for (const auto& file : std::filesystem::directory_iterator("assets/tilesets")) {
        const json set = json::parse(tile_set_text(file.path()));
        for (const json& tile : set["tiles"]) tile_sets[file.path().stem().string()].insert(tile["id"].get<unsigned>());
    }
    for (const auto& file : std::filesystem::directory_iterator("assets/rooms")) {
        if (file.path().extension() != ".tmj") continue;
        const json map = json::parse(read_text(file.path()));
        std::set<unsigned> used;
        // Layers of objects have no tile data and are skipped.
        for (const json& layer : map["layers"])
            if (layer.contains("data"))
                for (const json& number : layer["data"]) used.insert(number.get<unsigned>() & 0x1fffffff);  // the upper bits flip the tile
        // 0 is an empty cell, not a tile.
        used.erase(0);
        for (const json& set : map["tilesets"]) {
            // A map adds the set's first number to the tile's own: with 101 as the first, tile 4
            // is 105. All numbers that a set explains are removed, so what remains belongs to no
            // tile. A set that wasn't found explains nothing, and its tiles are reported.
            const auto first = set["firstgid"].get<unsigned>();
            for (const unsigned tile : tile_sets[path(set["source"].get<std::string>()).stem().string()]) used.erase(first + tile);
        }
        CHECK_MESSAGE(used.empty(), fmt::format("{} uses the missing tiles {}", file.path().filename().string(), fmt::join(used, ", ")));
    }
}

TEST_CASE("grey rooms lead through the whole chapter") {
    std::vector<std::string> mistakes;
    const Rooms rooms = read_rooms("assets", mistakes);
    std::set<std::string> been;
    // The rooms still to visit. Each visited room adds those behind its doors, until no new one
    // turns up.
    std::vector<std::string> open{"room_dw_couch_overworld_intro"};
    while (!open.empty()) {
        // This must be a copy, because pop_back() destroys the element.
        const std::string room = open.back();
        open.pop_back();
        // Doors lead back, too; without this the search would go round in circles forever.
        if (!been.insert(room).second) continue;
        // Uses the grey room even if there is a drawn one, so this tests the rules alone.
        json map = json::parse(grey_room(room, rooms));
        // A door's first property is the room it leads to, its second the entrance there.
        for (const json& thing : things(map))
            if (thing["type"] == "obj_doorAny") open.push_back(thing["properties"][0]["value"]);
    }
    // Rooms whose story is 0 may be out of reach.
    for (const auto& [name, rules] : rooms)
        if (rules.story > 0) CHECK_MESSAGE(been.contains(name), name);
}

TEST_CASE("each rule that a room breaks gives an error message") {
    // Some pairs of cases show where a limit lies. A wall over the full height closes the hall,
    // while one that ends at 380 leaves a way below it. The small wall at 220, 260 doesn't touch
    // the point 200, 200, but the figure placed there extends that far.
    const struct {
        void (*change)(json& map);
        const char* told;  // null: no mistake
    } cases[] = {
        {[](json&) {}, nullptr},
        {[](json& map) { first(map, "obj_markerA")["type"] = "obj_markerC"; }, "entrance A has no obj_markerA"},
        {[](json& map) { first(map, "obj_mainchara")["type"] = "obj_npc"; }, "there is no obj_mainchara"},
        {[](json& map) { first(map, "obj_doorAny")["properties"][1]["value"] = "C"; }, "leads to entrance C of room_yard, which has only B"},
        {[](json& map) { first(map, "obj_doorAny")["properties"][0]["value"] = "room_moon"; }, "there is no door to room_yard, entrance B"},
        {[](json& map) { add_wall(map, 400, 0, 40, 480); }, "the player can't get from entrance B to the door to room_yard"},
        {[](json& map) { add_wall(map, 400, 80, 40, 300); }, nullptr},  // there is a way round below
        {[](json& map) { add_wall(map, 220, 260, 4, 4); }, "places a figure at 200, 200, but there is a wall"},
        {[](json& map) { first(map, "obj_markerB")["x"] = 400; }, "there is a way around it"},
        {[](json& map) { first(map, "obj_markerB")["x"] = 0; }, "entrance B is in a wall"},
        {[](json& map) { add(map, "obj_treasure_room", 200, 60); }, nullptr},
        {[](json& map) { add(map, "obj_treasure_room", 200, -40); }, "the player can't reach the obj_treasure_room at 200, -40"},
        {[](json& map) { add(map, "obj_npc_sign", 900, 200); }, "the player can't reach the obj_npc_sign at 900, 200"},
    };
    const Rooms rooms = hall_and_yard();
    const Registry known = pictures();
    for (const auto& [change, told] : cases) {
        // Each case starts from a new map, so that changes don't add up.
        json map = json::parse(grey_room("room_hall", rooms));
        change(map);
        const std::string heard = fmt::format("{}", fmt::join(broken_rules("room_hall", map.dump(), rooms, known), "\n"));
        CAPTURE(heard);
        // One change may break several rules, so the expected message only has to be among those
        // heard. Without an expected message there must be none at all.
        if (told) CHECK(heard.find(told) != std::string::npos);
        else CHECK(heard == "");
    }
    // The same chest at the same place gives no mistake in the hall; the yard lacks the fact about
    // its item.
    json yard = json::parse(grey_room("room_yard", rooms));
    add(yard, "obj_treasure_room", 200, 60);
    const auto heard = broken_rules("room_yard", yard.dump(), rooms, known);
    CHECK(fmt::format("{}", fmt::join(heard, "\n")).find("the chest has no contents") != std::string::npos);
}
