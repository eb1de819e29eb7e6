// Remarks within a screen's longer story, one by one.
//
//     co_await remark(*this, "darud", {"Ready?", "b1mail_ready"}, 60);
//     co_await hurried(*this, 60);    until the next one: 60 frames, or fewer if the player holds the menu button or presses confirm
#pragma once

#include "board/screen_event.hpp"

Sequence remark(obj_board_event& here, std::string_view who, Text text, int lifetime = 90, Sprite pose = {});
Sequence hurried(obj_board_event& here, int length);
