// A figure that follows another one: by default the player, but followers can also be chained.
#pragma once

#include <deque>

#include "engine/object.hpp"

struct obj_caterpillar_generic : Object<obj_caterpillar_generic> {
    std::string name = "daroz";  // by which scenes find it
    Ref<> daddy;                 // the figure that it follows
    int targetdist = 12;         // moves behind that figure
    double halign = 0, valign = 0;
    int follow = 1;
    int fun = 0;  // 1: a scene chooses its picture
    int ignoredepth = 0;
    bool interpolate = false;                                 // set it after moving the follower: its way becomes a straight line
    Sprite usprite, dsprite, rsprite, lsprite;                // by direction; empty: the sprite that it has at first
    bool allowup = true, allowdown = true, allowleft = true;  // false: keeps its picture in that direction
    bool flip = false;                                        // true: shows rsprite to the left, too, mirrored
    int facing = 0;                                           // direction of its motion
    int resetanimtarget = 4;                                  // frames without motion until it shows its first picture
    FIELDS(name, targetdist, halign, valign, follow, fun, ignoredepth, interpolate, usprite, dsprite, rsprite, lsprite, allowup, allowdown, allowleft, flip,
           facing, resetanimtarget)

    obj_caterpillar_generic();
    void end_step() override;

private:
    void settle();
    void straighten();
    void animate(double dx, double dy);

    std::deque<draw::Point> moves;  // the leader's last places, the newest first
    bool settled = false;
    int still = 0;
};
