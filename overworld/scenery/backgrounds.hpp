// Base class of things that keep their place on the screen while the camera moves. The player calls camera_moved() in each frame, after the camera.
#pragma once

#include "engine/object.hpp"

struct obj_backgrounderparent : Object<obj_backgrounderparent> {
    virtual void camera_moved() {}
};
