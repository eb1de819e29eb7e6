// Things that only stand there. The room names their picture; who stands lower on the screen is in front.
#include "core/instances.hpp"
#include "overworld/depth.hpp"

struct obj_scenery : Object<obj_scenery> {
    obj_scenery() {
        frame_speed = 0;
        scr_darksize(this);
    }
    void create() override { scr_depth(this); }
};
