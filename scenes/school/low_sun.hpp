// The light of a low sun in the late afternoon.
#pragma once

#include "core/globals.hpp"
#include "core/layers.hpp"
#include "flags/plot.hpp"
#include "gfx/markers.hpp"
#include "pictures/town_rooms.hpp"

enum class LitRoom { classroom, corridor };  // the frames of the picture

inline void low_sun(LitRoom room) {
    if (global::plot < plot::kitchen_open) return;  // the sun is still high
    const Ref<obj_marker> sunset = scr_marker(0, 0, spr_class_sunset);
    sunset->frame = static_cast<int>(room);
    sunset->alpha = 0.4;
    sunset->depth = layer::veil + 1000;
}
