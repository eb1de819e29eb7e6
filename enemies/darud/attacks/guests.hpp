// The faces on the host's stars: in the first season all of them show his own laughing face, in the second one the faces of guests who have left him.
// When these are used up, and in all later seasons, they are cardboard.
#pragma once

#include "engine/engine.hpp"

Sprite guest_on(int star);  // star: 0 for the first one of a turn. Returns an empty sprite for the host's own face
void draw_guest(const Instance& star, Sprite guest, double picture);
