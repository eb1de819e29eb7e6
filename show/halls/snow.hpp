// Television snow: static that falls over rooms that are no longer on air.
#pragma once

#include "core/layers.hpp"
#include "engine/engine.hpp"

struct obj_dw_ch3_tvsnow : Object<obj_dw_ch3_tvsnow> {
    double bgdepth = layer::behind_walls;
    int timer = 0;
    bool veil = false;  // darkens what is behind it
    FIELDS(bgdepth, timer, veil)

    void draw() override;

private:
    draw::Surface flakes;
};
Ref<obj_dw_ch3_tvsnow> start_snowfall(double depth, bool veil);
