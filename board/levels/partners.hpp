// Pastimes for Daroz on screens where she has nothing to do.
//
//     Sequence idle() {
//         while (is_hunted()) co_await frames(1);
//         co_await pull_grass(*this);
//         daroz->sleepy = true;
//         co_await walk("daroz", 5.5, 4);
//     }
#pragma once

#include "board/screen_event.hpp"

bool is_hunted();                              // an enemy or a quiz character that chases Rova is on the screen, even if it hasn't noticed him
Sequence pull_grass(obj_board_event& screen);  // all tufts on the screen
void laugh(const obj_board_event& screen);     // Daroz on the couch laughs, and keeps this pose until it is changed
