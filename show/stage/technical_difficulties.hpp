// The card that covers the whole view while something can't be broadcast.
#pragma once

#include "core/layers.hpp"
#include "engine/object.hpp"

struct obj_dw_technical_difficulties : Object<obj_dw_technical_difficulties> {
    int con = -1;  // 0: it is shown
    int type = 0;  // why: 1 a contestant's name, 2 something worse; it looks the same
    double anim = 0;
    int warp_timer = 0;  // frames shown, also of the times before
    FIELDS(con, type, anim, warp_timer)

    obj_dw_technical_difficulties() { depth = layer::cards; }
    void draw() override;
};
