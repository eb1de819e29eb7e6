// The current room, the change to another one, and the steps of a frame.
#pragma once

#include "object.hpp"
#include "room.hpp"

namespace world {

// --- Rooms -----------------------------------------------------------------------------------------------------

// Requests a change of room. The current frame finishes first, with its drawing. The last request wins.
void go_to(Room);
Room refused_room();  // the target of the last go_to() if it couldn't be entered, else none
void restart_room();
void keep_room(bool);  // whether this room keeps its state until the player comes back
bool leaving();        // a change of room was requested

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
Layer* layer(std::string_view name);  // null if the room has no such layer
const Path* path(std::string_view name);
Layer& add_layer(Layer);  // replaces a layer of the same name

// --- Time ------------------------------------------------------------------------------------------------------

inline constexpr int frames_per_second = 30;
long frame();  // the number of the frame that is running

void end_game();
void restart_game();  // as after a start of the program

// --- Only for the engine --------------------------------------------------------------------------------------

void open(const std::string& assets);  // the built folder with rooms/
const std::string& room_file(Room);
void run_frame();
bool ended();
bool asked_to_restart();
void clear();         // destroys all instances, also those in kept rooms
int lost_accesses();  // how often a reference without a living instance was used

}  // namespace world
