// The night is over: the television is off, and Rova puts the controller down and walks about before it. The menu opens again.
#pragma once

#include "engine/engine.hpp"

void television_back();

// Its picture collapses behind the glass. After half a second it is dark, and whoever wants may leave.
void television_collapses();

// Out of a board, after a fall or because he has got up: he stands before the console again, and it knows where he was.
void go_back_to_console(const Instance& by);
