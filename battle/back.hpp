// What lies behind a battle and hides the room. Scenes wait until it is gone.
#pragma once

#include "engine/object.hpp"

struct obj_battleback : Object<obj_battleback> {
    enum { couch, dojo, dunes, shore, halls, cellar, counter, checkerboard, burning_stage };
    int bgtype = couch;    // where it is: the room's rules say `has battle_ground=2`
    bool leaving = false;  // it clears up, and goes
    double bgspeed = 1;    // of what drifts by
    FIELDS(bgtype, leaving, bgspeed)

    obj_battleback();
    void draw() override;

private:
    double drifted = 0;
};
