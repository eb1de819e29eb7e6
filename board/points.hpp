// The show's POINTs on the board. An amount is added in small steps, so that the player sees the display count.
#pragma once

#include "board/board_object.hpp"
#include "engine/sound.hpp"

// A negative amount is taken away, even if the total falls below 0: check first whether there are enough.
void scr_board_score(Ref<> caller, int amount, Sound = {});
bool can_pay(int cost);  // if not, the display signals it

// Shows an amount that rises from a place, and adds it.
struct obj_board_pointsGetDisplay : Object<obj_board_pointsGetDisplay> {
    int amount = 0;
    bool outofboard = false;  // shown over the couch or a room
    bool onlyvisual = false;  // only shown, not added
    FIELDS(amount, outofboard, onlyvisual)

    void step() override;
    void draw() override { draw_amount(); }
    void draw_amount() const;

private:
    void lift_earlier_ones();
    int timer = 0;
};

// POINTs on the board that any piece can pick up.
struct obj_board_pointsGet : Object<obj_board_pointsGet, obj_board_parent> {
    int amount = 10;
    FIELDS(amount)

    obj_board_pointsGet();
    void step() override;
    void pick_up();
};

// The display of the party's POINTs, beside the health bars.
struct obj_board_scoreboard : Object<obj_board_scoreboard> {
    obj_board_scoreboard();
    void draw() override;
    void refuse();  // turns red and shakes

private:
    int refusal_timer = 0;  // frames
};
