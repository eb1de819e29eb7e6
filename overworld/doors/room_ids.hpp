// The ids by which save files refer to rooms. They never change, even if the order of the rooms does.
#pragma once

#include <string>

#include "engine/fact.hpp"

namespace global {
extern int currentroom;  // the id of the room that the player is in
}

inline const Fact<double> room_is_light{"light"};  // the room is in the light world
inline const Fact<double> title_screen{"title_screen"};
inline const Fact<double> place_in_story{"story"};  // position among the rooms from the couch to the credits; 0: not one of them

int scr_get_id_by_room(Room);
Room scr_get_room_by_id(int id);  // none: unknown id; ids below 10000 count from this chapter's first
std::string scr_roomname(Room);   // the place's name in the file menu

// Returns the room that is `room_offset` further in the table, or none beyond its ends.
Room room_after(Room, int room_offset = 1);
