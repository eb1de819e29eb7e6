// Turns the television off at the end of a night. Rova puts the controller down and can walk about, and the menu can be opened again.
#pragma once

#include "engine/engine.hpp"

void leave_television();

bool television_is_on();  // false as soon as its picture collapses, for example because Rova gets up

// Lets the television's picture collapse. After half a second it is dark, and the room can be left.
void collapse_television();

// For leaving a board, after a fall or by getting up. remember_board() comes first, so that the console knows the board;
// go_back_to_console() follows when the television is dark.
void remember_board();
void go_back_to_console(const Instance& by);
