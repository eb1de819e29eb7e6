// What is said on the couch while the board goes on, and how the couch goes along with it.
//
//     pose(*this, "duzazi", spr_duzazi_shocked_left, 60);
//     remark("duzazi", {"HEY!!!", "b1rocks_hey"}, 60);
//     co_await hurried(60);    until the next remark: 60 frames, or fewer if the player holds the menu button or presses confirm
//     co_await said("duzazi", {"...", "b1rocks_silence"}, 60);    a remark, and for 60 frames nothing else
#pragma once

#include "board/screen_event.hpp"

// A bubble over the couch, at once; it takes the place of the speaker's last one. "darud" jumps with his.
void remark(std::string_view who, const Text&, int lifetime, const std::vector<std::string>& values = {});
Sequence said(std::string_view who, Text, int lifetime);
void pose(const obj_board_event& here, std::string_view who, Sprite, int lifetime);
Sequence hurried(int length, bool by_confirm = true);
