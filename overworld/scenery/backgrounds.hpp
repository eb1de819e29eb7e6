// Base class of things that move with the camera, fully or in part. The player calls camera_moved() in each frame, after the camera.
#pragma once

#include "engine/object.hpp"

struct obj_backgrounderparent : Object<obj_backgrounderparent> {
    virtual void camera_moved() {}
};
