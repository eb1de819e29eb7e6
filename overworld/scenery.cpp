// Things that only stand or lie there. The room names their picture; who stands lower on the screen is in front.
#include "core/instances.hpp"
#include "overworld/depth.hpp"

struct obj_scenery : Object<obj_scenery> {
    bool flat = false;  // it lies on the ground, and everybody walks over it
    FIELDS(flat)

    obj_scenery() { frame_speed = 0; }
    void create() override {
        if (global::darkzone) scr_darksize(this);
        if (flat) depth = 900000;
        else scr_depth(this);
    }
};
