// Things that keep their place on the screen while the camera moves. The player tells them
// once the camera stands.
#pragma once

#include "engine/object.hpp"

struct obj_backgrounderparent : Object<obj_backgrounderparent> {
    virtual void camera_moved() {}
};
