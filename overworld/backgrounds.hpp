// Things that keep their place on the screen while the camera moves. Their user0 puts them there; the player fires it
// once the camera stands.
#pragma once

#include "engine/object.hpp"

struct obj_backgrounderparent : Object<obj_backgrounderparent> {};
