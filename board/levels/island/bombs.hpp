// The room of the bombs, and the cracked wall next door.
#pragma once

#include "board/screen_event.hpp"

struct obj_b2bombfun : Object<obj_b2bombfun, obj_board_event> {
    int visited = 0;  // here the turn of those who had swapped ends
    FIELDS(visited)

    void entered() override;
    void shown() override;
    void left() override;

private:
    bool in_reach() const;
    Sequence fun();
    Sequence turn_is_over();
    Sequence she_throws();
    void lay_bombs();

    bool had_fun = false;
    int without_bombs = 0;  // frames
};

void open_cracked_wall();  // from this side
