// Applies a room file's placements to instances.
#pragma once

#include <functional>
#include <string>
#include <vector>

#include "object.hpp"
#include "room.hpp"

void place(Instance&, const RoomFile&, const Placement&);
void check(const RoomFile&);  // throws on a mistake; call it before leaving the old room
namespace world {
std::vector<std::string> mistakes_in(Room);  // in its rules and its map
}

// A check for field values that the type accepts but a map must not use. Returns the mistake, or an empty text:
//
//     const WrongInMaps<obj_kettle> too_full{[](const obj_kettle& it) -> std::string { return it.cups > 8 ? "it holds 8 cups" : ""; }};
std::vector<std::function<std::string(const Instance&)>>& map_checks();
template <class T>
struct WrongInMaps {
    explicit WrongInMaps(std::string (*mistake)(const T&)) {
        map_checks().push_back([mistake](const Instance& it) {
            const T* const one = dynamic_cast<const T*>(&it);
            return one ? mistake(*one) : std::string();
        });
    }
};
