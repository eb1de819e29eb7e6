// Boulders that rain onto a screen for as long as it is shown. The map places the dropper.
#pragma once

#include "board/hazard.hpp"

struct obj_board_boulder : Object<obj_board_boulder, obj_board_hazard> {
    obj_board_boulder();
    void create() override;
    void step() override;
    void draw() override;
    void screen_left() override { destroy(); }

private:
    double hop_below = 0;  // y at which it hops
    int spin_timer = 0;
};

struct obj_boulderDropper : Object<obj_boulderDropper, obj_board_parent> {
    int timer = 0, droprate = 40, dropratefluctuation = 15;  // frames between two boulders: `droprate`, less up to `dropratefluctuation`
    FIELDS(timer, droprate, dropratefluctuation)

    obj_boulderDropper() { visible = false; }
    void step() override;

private:
    void drop(double x, double y);
    void drop_beyond_edge();
    bool has_begun = false, slides_in = false;
};
