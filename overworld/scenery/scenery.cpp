#include "overworld/scenery/scenery.hpp"

#include "core/globals.hpp"
#include "core/instances.hpp"
#include "overworld/scenery/depth.hpp"

void obj_scenery::create() {
    if (global::darkzone) scr_darksize(this);
    if (flat) depth = 900000;
    else scr_depth(this);
}
