// Areas of floor that feet ask about.
#pragma once

#include "engine/object.hpp"

// Above the ground, and the ramps that lead there.
struct obj_heightfloor : Object<obj_heightfloor> {
    int floorheight = 1;
    FIELDS(floorheight)
    obj_heightfloor();
};

// Nobody who pushes against the wall beside it is led in here: one goes oneself.
struct obj_own_risk : Object<obj_own_risk> {};
