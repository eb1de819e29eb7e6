// A television that makes a face and fires a star. The wall that it stands in draws it, below its casing.
#pragma once

#include "engine/object.hpp"

struct obj_dw_ch3_teevie_shooter : Object<obj_dw_ch3_teevie_shooter> {
    int timer = 0;  // frames
    bool is_lit = true;
    FIELDS(timer, is_lit)

    obj_dw_ch3_teevie_shooter();
    void step() override;
};
