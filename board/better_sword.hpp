// What Rova's sword would have to be: a plate over the thing that it clinked off, with as many swords as stand over the board by then.
#pragma once

#include "board/board_object.hpp"

void needs_better_sword(const Instance& struck, int level);
void makes_better_sword(const Instance& struck);     // by falling: over it stand the swords that he has now
void shakes_off_all_swords(const Instance& struck);  // a crossed-out one
void show_sign_of_ice(const Instance& struck);       // a flake: over whom only ice stops, and over the deer, who can make it

// A white rim that comes and goes as the plate's does, while there is one.
void pulse_with_needed_swords(double left, double top, double width, double height);
