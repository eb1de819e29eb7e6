// The places at which the player enters a room.
#pragma once

#include <optional>

#include "engine/object.hpp"

// Returns the place of an entrance (A = 1 ...) in this room: its marker, else the room's centre. None: the player stays where the room's file puts Rova.
std::optional<draw::Point> entrance_place(int entrance);
