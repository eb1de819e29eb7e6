// Cameras for rooms whose view doesn't simply follow the player.
#pragma once

#include "engine/object.hpp"

// Follows the player, except along an axis that the obj_camera_area at the player's place fixes. Changes are smooth.
// The player calls it at the end of each frame.
struct obj_camera_advanced : Object<obj_camera_advanced> {
    int cutscene = 0;  // 1: a scene controls the view
    FIELDS(cutscene)

    void follow_player();

private:
    Ref<> area;
    bool begun = false;
    draw::Point lag;  // remaining offset of the last change
};

struct obj_camera_area : Object<obj_camera_area> {
    double targetX = 0, targetY = 0;
    bool useTargetX = false, useTargetY = false;
    FIELDS(targetX, targetY, useTargetX, useTargetY)

    obj_camera_area();
};

// Keeps the view's upper left corner within the bounds of the clamper in which the player stands, or of the room. The
// change from one clamper to the next is smooth.
struct obj_camera_controller : Object<obj_camera_controller> {
    bool camcontrol = true;
    int mode = 0;  // 0 follows the player, 1 holds xpos, ypos
    double xpos = -1, ypos = -1;
    double xmin = 0, ymin = 0, xmax = 0, ymax = 0;
    FIELDS(camcontrol, mode, xpos, ypos, xmin, ymin, xmax, ymax)

    void create() override;
    void end_step() override;

private:
    Ref<> area;
    draw::Point player_was, lag;  // `lag`: remaining offset of the last change
};
