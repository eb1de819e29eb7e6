// Static scenery. The room's file sets the picture. Things further down the screen are in front.
#pragma once

#include "engine/object.hpp"

struct obj_scenery : Object<obj_scenery> {
    bool flat = false;  // true: it lies on the ground, behind all figures
    FIELDS(flat)

    obj_scenery() { frame_speed = 0; }
    void create() override;
};
