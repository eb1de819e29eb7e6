// Where the player comes out of a door.
#pragma once

#include <optional>

#include "engine/object.hpp"

// The place of an entrance (A = 1 ...) in this room: its marker, else the room's middle. None: stay where the room put you.
std::optional<draw::Point> entrance_place(int entrance);
