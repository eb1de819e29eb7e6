// A rock that can be pushed once. Then stairs to the host's mail room appear in the sand, a few cells away.
#pragma once

#include "board/screen_event.hpp"

struct obj_pushableblock_board;
struct obj_board_warptouch;

struct obj_b1pushpyramid : Object<obj_b1pushpyramid, obj_board_event> {
    enum { idle = 0, begins = 1, over = 4 };
    int abandoncon = idle;  // `begins`: the party has turned back at the door, and the host is hurt
    FIELDS(abandoncon)

    Ref<obj_board_warptouch> maildoor;  // the stairs to the mail room

    void entered() override;
    void shown() override;
    void left() override;

private:
    Sequence discover();
    Sequence sulk();
    Sequence idle_about();
    Ref<obj_pushableblock_board> rock;
    Sequence daroz_idles;
};
