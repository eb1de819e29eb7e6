// Roams under the sand and comes up now and then, for a run. Only then it can be photographed. About one in four is red: it gives a
// special photo.
#pragma once

#include "board/board_object.hpp"

struct obj_board_antlion : Object<obj_board_antlion, obj_board_parent> {
    enum { below, surfaces, runs, dives, stays_below, rises, dances, poses };
    int con = below;
    int timer = 0;
    bool special = false;
    bool nospecialsanymore = false;  // the red one has been photographed
    bool hide = false;               // it stays below after the next dive
    FIELDS(con, timer, special, nospecialsanymore, hide)

    obj_board_antlion();
    void step() override;
    void photographed() override;
    void screen_left() override { destroy(); }

private:
    void surface();
    void keep_inside();
    void go_on(int next) { con = next, timer = 0; }
    int state_frames = 60;  // frames that the current state lasts
    double memspeed = 0;
};
