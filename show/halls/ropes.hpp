// Rows of rope posts. Those that are visible from the front bow to Rova.
#pragma once

#include "core/layers.hpp"
#include "engine/object.hpp"

// A room places it; its horizontal scale is the row's length in units of 20 pixels.
struct obj_dw_ch3_funny_stanchion_controller : Object<obj_dw_ch3_funny_stanchion_controller> {
    bool front_facing = true;
    FIELDS(front_facing)

    obj_dw_ch3_funny_stanchion_controller();
    void create() override;
};
void put_ropes(double x, double y, int posts, bool front_facing, double depth = layer::boxes);  // depth 0: by each post's y
