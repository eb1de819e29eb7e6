// What the old console itself says: a letter at a time, and nobody presses it away. Who lets it speak takes it back:
//
//     const Ref<obj_board_writer> words = tell_slowly(used_up);
//     while (is_typing(words)) co_await frames(1);
//     co_await frames(60);
//     take_back(words);
#pragma once

#include "board/text_box.hpp"

Ref<obj_board_writer> tell_slowly(const Talk&, int rate = 6);  // frames a letter
bool is_typing(Ref<obj_board_writer>);
void take_back(Ref<obj_board_writer>);
