// The show's POINTs on the board. They are counted in step by step, so that one sees them run.
#pragma once

#include "board/board_object.hpp"
#include "engine/sound.hpp"

// Negative amounts are taken, also below 0: ask first whether there are enough.
void scr_board_score(Ref<> caller, int amount, Sound = {});
bool can_pay(int cost);  // if not, the display says so

// The amount rises from a place and is added.
struct obj_board_pointsGetDisplay : Object<obj_board_pointsGetDisplay> {
    int amount = 0;
    bool outofboard = false;  // over the couch or a room
    bool onlyvisual = false;  // nothing is added
    FIELDS(amount, outofboard, onlyvisual)

    void step() override;
    void draw() override;

private:
    void lift_earlier_ones();
    int timer = 0;
};

// Lies on the board; any piece picks it up.
struct obj_board_pointsGet : Object<obj_board_pointsGet, obj_board_parent> {
    int amount = 10;
    FIELDS(amount)

    obj_board_pointsGet();
    void step() override;
    void draw() override;
    void pick_up();
};

// Beside the health bars.
struct obj_board_scoreboard : Object<obj_board_scoreboard> {
    obj_board_scoreboard();
    void draw() override;
    void refuse();  // red, with a shake of its head

private:
    int refuses = 0;  // frames
};
