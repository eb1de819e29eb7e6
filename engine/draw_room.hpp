// Draws a frame: the room's layers and instances, highest depth first.
#pragma once

#include "room.hpp"

void draw_room(RoomFile&);  // also shows the frame, then advances all animations
