// Remarks and poses on the couch while the board goes on.
//
//     pose(*this, "duzazi", spr_duzazi_shocked_left, 60);
//     remark("duzazi", {"HEY!!!", "b1rocks_hey"}, 60);
//     co_await hurried(60);    until the next remark: 60 frames, or fewer if the player holds the menu button or presses confirm
//     co_await said("duzazi", {"...", "b1rocks_silence"}, 60);    a remark, and nothing else for 60 frames, or more if its text is long
#pragma once

#include "board/screen_event.hpp"

// Shows a speaker's bubble at once. It replaces the speaker's last one. For "darud", the host bounces, too.
void remark(std::string_view who, const Text&, int lifetime, const std::vector<std::string>& values = {});
Sequence said(std::string_view who, Text, int lifetime);
void pose(const obj_board_event& here, std::string_view who, Sprite, int lifetime);
Sequence hurried(int length, bool by_confirm = true);
