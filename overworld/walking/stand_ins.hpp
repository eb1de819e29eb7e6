// For scenes: the followers as plain pictures.
#pragma once

#include "engine/object.hpp"

struct obj_marker;

// Replaces the followers by plain figures that a scene can pose. Afterwards the followers continue at the figures' places.
struct StandIns {
    Ref<obj_marker> daroz, duzazi;
};
StandIns scr_markify_caterpillar();
void scr_unmarkify_caterpillar(StandIns&);
