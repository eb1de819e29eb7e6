// A seat at the cafe, as the list of recruits sees it: somebody can be tried out there before he sits down.
#pragma once

#include "engine/object.hpp"

struct obj_cafe_seat : Object<obj_cafe_seat> {
    int seat = 0;      // 0 to 3
    Sprite candidate;  // flashes here while the player thinks about it; none: whoever sits here
    FIELDS(seat)

    virtual void refresh() {}  // somebody else has sat down
};
