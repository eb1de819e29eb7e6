// Anybody who trails behind somebody: by default behind the player, but followers can be chained, too.
#pragma once

#include <deque>

#include "engine/object.hpp"

struct obj_caterpillar_generic : Object<obj_caterpillar_generic> {
    std::string name = "daroz";  // by which scenes find it
    Ref<> daddy;                 // whom it follows
    int targetdist = 12;         // so many moves behind
    double halign = 0, valign = 0;
    int follow = 1;
    int fun = 0;  // 1: a scene chooses its picture
    int ignoredepth = 0;
    bool interpolate = false;                                 // set it after moving the follower: its way becomes a straight line
    Sprite usprite, dsprite, rsprite, lsprite;                // those that nobody sets are the picture it came with
    bool allowup = true, allowdown = true, allowleft = true;  // false: keeps its picture that way
    bool flip = false;                                        // to the left it is the right picture, mirrored
    int facing = 0;                                           // by its own motion
    int resetanimtarget = 4;                                  // frames without motion until it shows its first picture
    FIELDS(name, targetdist, halign, valign, follow, fun, ignoredepth, interpolate, usprite, dsprite, rsprite, lsprite, allowup, allowdown, allowleft, flip,
           facing, resetanimtarget)

    obj_caterpillar_generic();
    void end_step() override;

private:
    void settle();
    void straighten();
    void animate(double dx, double dy);

    std::deque<draw::Point> moves;  // of the leader, the newest first
    bool settled = false;
    int still = 0;
};
