// The visible part of the room.
#pragma once

#include "engine/engine.hpp"

inline double camerax() { return world::view().x; }
inline double cameray() { return world::view().y; }
inline double camerawidth() { return world::view().width; }
inline double cameraheight() { return world::view().height; }
// Takes two opposite corners in room coordinates: a left edge of 100 and a width of 320 give 420
// on the right.
inline void fill_view() { draw::rectangle(camerax(), cameray(), camerax() + camerawidth(), cameray() + cameraheight()); }
