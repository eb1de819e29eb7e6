// How a board comes and goes on the television at night: in steps, as such screens do.
#pragma once

#include "engine/types.hpp"

// --- Its light in the room --------------------------------------------------------------------------------------------------
void raise_glow(Colour);  // out of the dark, in eighths, 15 frames apart. It ends at seven: the screen's own colour takes over

// --- A black sheet over the board, and the light goes with it: in fifths, 10 frames apart -------------------------------------------
void darken_board(Colour glow, int after = 0);
void lighten_board(Colour glow);
