// Stars over the whole view that drift to the lower left. Scenes tween the drift, and set the brightness.
#pragma once

#include "engine/object.hpp"

struct obj_dw_tv_starbgtile : Object<obj_dw_tv_starbgtile> {
    double xscroll = 0, yscroll = 0;             // pixels
    double xscrollspeed = -1, yscrollspeed = 1;  // per frame
    double desiredImageAlpha = 1;
    double fadelerpspeed = 0.25;  // share of the gap per frame
    double floor = 0;             // y in the view at which the stars end; below it the picture gets darker with them. 0: the stars are everywhere
    FIELDS(xscroll, yscroll, xscrollspeed, yscrollspeed, desiredImageAlpha, fadelerpspeed)

    void step() override;
    void draw() override;

protected:
    void draw_tiles(double frame);
};

struct obj_dw_tv_starbgtile_old : Object<obj_dw_tv_starbgtile_old, obj_dw_tv_starbgtile> {  // they don't twinkle
    void draw() override { draw_tiles(0); }
};
