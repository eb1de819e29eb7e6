// The room that is being played, and the frame that runs it.
#pragma once

#include "object.hpp"
#include "room.hpp"

namespace world {

// --- Rooms -----------------------------------------------------------------------------------------------------

// A change of room is a request: this frame finishes, its picture included, and the last request wins.
void go_to(Room);
Room closed();  // where the last way led that couldn't be gone; none when it could
void restart_room();
void keep_room(bool);  // whether this room waits just as it is left for whoever comes back
bool leaving();        // a change has been asked for

Room room();
double room_width();
double room_height();
Value room_property(std::string_view name, Value otherwise = 0.0);
Value room_property(Room, std::string_view name, Value otherwise = 0.0);  // of any room
View& view();

Room room_named(std::string_view);  // none when there is no such room
std::string room_name(Room);
const std::vector<Room>& rooms();  // in the order of their table

std::deque<Layer>& layers();
Layer* layer(std::string_view name);  // none when the room has no such layer
const Path* path(std::string_view name);
Layer& add_layer(Layer);  // takes the place of one that has its name

// --- Time ------------------------------------------------------------------------------------------------------

inline constexpr int frames_per_second = 30;
long frame();  // the number of the frame that is running

void end_game();
void restart_game();  // begins again as after a start of the program

// --- What the engine itself calls -----------------------------------------------------------------------------

void open(const std::string& assets);  // the built folder with rooms/
const std::string& room_file(Room);
void run_frame();
bool ended();
bool asked_to_restart();
void clear();         // destroys everything and forgets every room
int lost_accesses();  // how often something used an instance that was gone

}  // namespace world
