// Rooms: what has to hold for each, and the grey ones that stand in for those that nobody has drawn yet.
#pragma once

#include "registry.hpp"

namespace resc {

// assets/rooms/NAME.rules. docs/assets.md tells what can stand in it.
struct Rules {
    struct Door {
        std::string room, entrance;         // "-": where the map itself puts the player
        std::vector<std::string> fields{};  // "doorPreset=1"
    };
    struct Object {
        std::string type;
        int x = 0, y = 0;
        std::vector<std::string> fields;  // "msc=3"
    };
    struct Place {
        int x = 0, y = 0;
    };
    struct Line {  // whoever walks from one entrance to the other crosses it
        std::string from, to;
        int x1 = 0, y1 = 0, x2 = 0, y2 = 0;
    };

    int width = 0, height = 0;  // at least; 0 when it doesn't matter
    std::vector<std::string> entrances;
    std::vector<Door> doors;
    std::vector<Object> objects;
    std::vector<Place> free;  // a scene puts somebody there
    std::vector<Line> lines;
    std::vector<std::string> layers, paths;
    std::map<std::string, std::string> facts;  // a Fact of the game (engine/fact.hpp)
    bool light = false;                        // the light world shows half as much of a room
    int story = 0;                             // its place on the way from new game to credits; 0 beside it
};

using Rooms = std::map<std::string, Rules>;

std::string wrong_way(const Rooms&, const std::string& room, const std::string& entrance);  // why a door can't lead there; "" when it can

// All rooms of the tables in assets/rooms with their rules.
Rooms read_rooms(const path& assets, std::vector<std::string>& mistakes);
std::string room_rows(const path& assets);  // one table of all rooms for the game, in their order

// Of everything that grey rooms are made from: a door depends on the rules of the room behind it.
std::string rules_hash(const path& assets);

// A Tiled map: floor, walls, doors with their entrances, and the player.
std::string grey_room(const std::string& name, const Rooms&);

// What a map breaks of the promises that the room has to keep, in words for its author. The pictures tell how large feet and things are.
std::vector<std::string> broken_promises(const std::string& name, const std::string& map, const Rooms&, const Registry& pictures);

}  // namespace resc
