// What Daroz does on a screen while nobody needs her.
//
//     Sequence idle() {
//         while (is_hunted()) co_await frames(1);
//         co_await pull_grass(*this);
//         daroz->sleepy = true;
//         co_await walk("daroz", 5.5, 4);
//     }
#pragma once

#include "board/screen_event.hpp"

bool is_hunted();                              // somebody is after Rova on this board
Sequence pull_grass(obj_board_event& screen);  // all of it
void laugh(const obj_board_event& screen);     // on the couch, until a scene gives her another picture
