// Texts of the old console itself: typed letter by letter, and not closed by a press. The caller removes them:
//
//     const Ref<obj_board_writer> words = tell_slowly(used_up);
//     while (is_typing(words)) co_await frames(1);
//     co_await frames(60);
//     remove_slow_text(words);
#pragma once

#include "board/text_box.hpp"

Ref<obj_board_writer> tell_slowly(const Talk&, int rate = 6);  // frames per letter
bool is_typing(Ref<obj_board_writer>);
void remove_slow_text(Ref<obj_board_writer>);
