// The rules of rooms, and the grey rooms that replace those that aren't drawn yet.
#pragma once

#include "registry.hpp"

namespace resc {

// assets/rooms/NAME.rules. docs/assets.md explains what it can contain.
struct Rules {
    struct Door {
        std::string room, entrance;         // entrance "-": the player's position in the map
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
    struct Line {  // every way from one entrance to the other must cross this line
        std::string from, to;
        int x1 = 0, y1 = 0, x2 = 0, y2 = 0;
    };

    int width = 0, height = 0;  // minimum size in room pixels; 0: any
    std::vector<std::string> entrances;
    std::vector<Door> doors;
    std::vector<Object> objects;
    std::vector<Place> free;  // must be free, because a scene puts a figure there
    std::vector<Line> lines;
    std::vector<std::string> layers, paths;
    std::map<std::string, std::string> facts;  // settings by name, which the game reads as a Fact (engine/fact.hpp)
    bool light = false;                        // true: in the light world, whose view is 320 x 240 pixels instead of 640 x 480
    int story = 0;                             // position on the way from a new game to the credits; 0: not on it
};

using Rooms = std::map<std::string, Rules>;

std::string mistake_in_target(const Rooms&, const std::string& room, const std::string& entrance);  // returns why a door can't lead there, or ""

// All rooms of the tables in assets/rooms with their rules.
Rooms read_rooms(const path& assets, std::vector<std::string>& mistakes);
std::string room_rows(const path& assets);  // returns the game's table of all rooms, in their order

// Hash of everything from which grey rooms are made. A door depends on the rules of the room behind it.
std::string rules_hash(const path& assets);

// Returns a Tiled map with the doors, entrances and objects of the room's rules, and with floor, walls and the player.
std::string grey_room(const std::string& name, const Rooms&);

// Returns an error message for each rule that a map breaks. `pictures`: for the sizes of things and of the player's feet.
std::vector<std::string> broken_rules(const std::string& name, const std::string& map, const Rooms&, const Registry& pictures);

}  // namespace resc
