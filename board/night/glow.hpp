// Fades a board in and out on the television at night, in steps as on an old screen.
#pragma once

#include "engine/types.hpp"

// --- Its light in the room --------------------------------------------------------------------------------------------------
void raise_glow(Colour);  // from the dark, in eighths, 15 frames apart. It ends at seven, where the screen's own colour takes over

// --- The board together with its light: in fifths, 10 frames apart ------------------------------------------------------------------
void darken_board(Colour glow, int after = 0);
void lighten_board(Colour glow);
