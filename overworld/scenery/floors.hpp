// Areas of the floor that change how the player walks.
#pragma once

#include "engine/object.hpp"

// Floor above the ground. A player on its level can't leave it except by a ramp.
struct obj_heightfloor : Object<obj_heightfloor> {
    int floorheight = 1;
    FIELDS(floorheight)
    obj_heightfloor();
};

// Base class of dangerous areas. A player that pushes against the wall beside one is led in only if half of the feet are in front of the opening
// (obj_mainchara::go_round()).
struct obj_own_risk : Object<obj_own_risk> {};
