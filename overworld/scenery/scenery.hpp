// Things that only stand or lie there. The room names their picture; who stands lower on the screen is in front.
#pragma once

#include "engine/object.hpp"

struct obj_scenery : Object<obj_scenery> {
    bool flat = false;  // it lies on the ground, and everybody walks over it
    FIELDS(flat)

    obj_scenery() { frame_speed = 0; }
    void create() override;
};
