// The card that covers the whole view while something can't be broadcast.
#pragma once

#include "core/layers.hpp"
#include "engine/object.hpp"

struct obj_dw_technical_difficulties : Object<obj_dw_technical_difficulties> {
    int con = -1;  // 0: it is shown
    int type = 0;  // the reason: 1 a contestant's name, 2 something worse; the card is the same
    double anim = 0;
    int warp_timer = 0;  // frames for which it has been shown, in total
    FIELDS(con, type, anim, warp_timer)

    obj_dw_technical_difficulties() { depth = layer::cards; }
    void draw() override;
};
