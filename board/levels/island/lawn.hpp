// The host's secret lawnmower game: thirty seconds, ten POINTs per weed, once.
#pragma once

#include "board/screen_event.hpp"

struct obj_board_event_lawnmower : Object<obj_board_event_lawnmower, obj_board_event> {
    int gametimer = 900;  // frames left
    int mowscore = 0;     // weeds
    enum { waits, runs, is_over };
    int gamestart = waits;
    double scorey = -22;  // y of the score bar
    FIELDS(gametimer, mowscore, gamestart, scorey)

    void create() override;
    void entered() override;
    void shown() override;
    void left() override { duzazi->follow = true; }
    void draw() override;

private:
    Sequence game();
    Sequence explain();
    void sprout();
    void clear_lawn();
    bool was_begun = false;  // it needs no explanation any more
};
