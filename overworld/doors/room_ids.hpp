// Rooms as the save files know them: by a number that never changes, whatever happens to their order.
#pragma once

#include <string>

#include "engine/fact.hpp"

namespace global {
extern int currentroom;  // the id of the room that the player is in
}

inline const Fact<double> room_is_light{"light"};  // it lies in the light world
inline const Fact<double> title_screen{"title_screen"};
inline const Fact<double> place_in_story{"story"};  // among the rooms from the couch to the credits; 0 beside the way

int scr_get_id_by_room(Room);
Room scr_get_room_by_id(int id);  // none when no room has it; ids below 10000 count from this chapter's first
std::string scr_roomname(Room);   // the place as the file menu shows it

// The room so many places further in the order of the table, or none beyond its ends.
Room room_after(Room, int places = 1);
