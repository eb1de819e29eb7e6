// Gives instances what a room's file says of them.
#pragma once

#include "object.hpp"
#include "room.hpp"

void place(Instance&, const RoomFile&, const Placement&);
void check(const RoomFile&);  // throws what is wrong with it: before the old room is gone
