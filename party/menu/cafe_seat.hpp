// A seat at the cafe, for the list of recruits. It shows a candidate until the player decides.
#pragma once

#include "engine/object.hpp"

struct obj_cafe_seat : Object<obj_cafe_seat> {
    int seat = 0;      // 0 to 3
    Sprite candidate;  // flashes here until the player decides; none: the current guest
    FIELDS(seat)

    virtual void refresh() {}  // called when the guests have changed
};
