// The night is over: the television is off, and Rova puts the controller down and walks about before it. The menu opens again.
#pragma once

#include "engine/engine.hpp"

void television_back();

// Its picture collapses behind the glass. After half a second it is dark, and whoever wants may leave.
void television_collapses();

// Out of a board, after a fall or because he has got up: from the first moment on the console knows where he was, and soon he stands before it.
void remember_board();
void go_back_to_console(const Instance& by);
