// Stars over the whole view that drift to the lower left. Scenes tween the drift and set how bright they shall be.
#pragma once

#include "engine/object.hpp"

struct obj_dw_tv_starbgtile : Object<obj_dw_tv_starbgtile> {
    double xscroll = 0, yscroll = 0;             // pixels
    double xscrollspeed = -1, yscrollspeed = 1;  // a frame
    double desiredImageAlpha = 1;
    double fadelerpspeed = 0.25;  // this share of the gap closes each frame
    double floor = 0;             // pixels into the view: there they end, and what lies below darkens with them. 0: they are everywhere
    FIELDS(xscroll, yscroll, xscrollspeed, yscrollspeed, desiredImageAlpha, fadelerpspeed)

    void step() override;
    void draw() override;

protected:
    void draw_tiles(double frame);
};

struct obj_dw_tv_starbgtile_old : Object<obj_dw_tv_starbgtile_old, obj_dw_tv_starbgtile> {  // they don't twinkle
    void draw() override { draw_tiles(0); }
};
