// Who is on his stars. At first he laughs out of all of them himself. When he plays the attack again they have the faces of those who
// have left him, and when these are used up, and from then on, cardboard has to do.
#pragma once

#include "engine/engine.hpp"

Sprite guest_on(int star);  // the first of a turn is 0; none: he laughs
void draw_guest(const Instance& star, Sprite guest, double picture);
