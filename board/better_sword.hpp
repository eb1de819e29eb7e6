// A plate over a struck thing that the sword can't break. It shows the sword level that is needed, with as many swords as the
// display above the board has at that level.
#pragma once

#include "board/board_object.hpp"

void show_needed_swords(const Instance& struck, int level);
void show_current_swords(const Instance& struck);  // for a struck follower, whose defeat improves the sword: shows the swords that Rova has now
void show_no_sword_helps(const Instance& struck);  // shows a crossed-out sword
void show_sign_of_ice(const Instance& struck);     // shows a snowflake: over enemies that only ice stops, and over the deer, which can make ice

// Draws a white rim that blinks together with the plate's. Without a plate it draws nothing.
void draw_rim_with_sword_plate(double left, double top, double width, double height);
