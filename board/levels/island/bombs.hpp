// The room of the bombs, and the cracked wall next door.
#pragma once

#include "board/screen_event.hpp"

struct obj_b2bombfun : Object<obj_b2bombfun, obj_board_event> {
    int visited = 0;  // 1: the party has been here, which ends the swap of controllers
    FIELDS(visited)

    void comes_into_view() override;
    void entered() override;
    void shown() override;
    void left() override;

private:
    Sequence fun();
    Sequence bombs_appear();
    Sequence turn_is_over();
    Sequence daroz_throws();
    void lay_bombs();
    bool way_is_shut() const;

    bool is_broken_through = false;
    int without_bombs = 0;  // frames
    Ref<obj_board_solid> stairs_shut, cellar_shut[2];
};

void open_cracked_wall();  // from the bombs' side
