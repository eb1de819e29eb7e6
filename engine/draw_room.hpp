// A frame's picture: the room's layers and instances, the deepest first.
#pragma once

#include "room.hpp"

void draw_room(RoomFile&);  // shows it; then all pictures go on to their next frame
