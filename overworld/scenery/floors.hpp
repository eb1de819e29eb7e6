// Floors above the ground, and the ramps that lead onto them.
#pragma once

#include "engine/object.hpp"

struct obj_heightfloor : Object<obj_heightfloor> {
    int floorheight = 1;
    FIELDS(floorheight)
    obj_heightfloor();
};
