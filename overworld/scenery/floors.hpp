// Areas of the floor that change how the player walks.
#pragma once

#include "engine/object.hpp"

// Floor above the ground. A player on its level can't leave it except by a ramp.
struct obj_heightfloor : Object<obj_heightfloor> {
    int floorheight = 1;
    FIELDS(floorheight)
    obj_heightfloor();
};

// An opening that the player enters at their own risk: pushing against the wall beside it doesn't lead in (obj_mainchara::go_round()).
struct obj_own_risk : Object<obj_own_risk> {};
