// The host snaps his fingers. This object replaces his actor for that time:
//
//     const Ref<obj_darud_snap> snap = make<obj_darud_snap>(host->x, host->y);
//     snap->con = 1;   host->visible = false;   scr_doom(snap, 30);      show him again 30 frames later
#pragma once

#include "engine/object.hpp"

struct obj_darud_snap : Object<obj_darud_snap> {
    int con = 0;  // 1 runs it
    int timer = 0;
    enum Pose { arm_up, arm_back, fingers } drawpos = arm_up;
    double armxpos = 0, armypos = 0;
    bool playsnapsnd = true;
    int snapped = 0;
    double animindex = 0;
    FIELDS(con, timer, armxpos, armypos, playsnapsnd, snapped, animindex)

    void create() override;
    void step() override;
    void draw() override;

private:
    void snap();
};
