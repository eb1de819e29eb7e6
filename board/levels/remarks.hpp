// How the couch goes along with a screen's longer story. The remarks themselves are said by partners.hpp.
//
//     pose(*this, "duzazi", spr_duzazi_shocked_left, 60);
//     remark("duzazi", {"HEY!!!", "b1rocks_hey"}, 60);
//     co_await hurried(*this, 60);    until the next remark: 60 frames, or fewer if the player holds the menu button or presses confirm
#pragma once

#include "board/levels/partners.hpp"

void pose(const obj_board_event& here, std::string_view who, Sprite, int lifetime);
Sequence hurried(obj_board_event& here, int length);
