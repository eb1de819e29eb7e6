// For scenes: the party's figures as plain pictures, and places to which the party walks.
#pragma once

#include "engine/object.hpp"

struct obj_marker;

// Replaces the followers by plain figures that a scene can pose. Afterwards the followers continue at the figures' places.
struct StandIns {
    Ref<obj_marker> daroz, duzazi;
};
StandIns scr_markify_caterpillar();
void scr_unmarkify_caterpillar(StandIns&);

// Marks the place of one member of a group in a room.
struct obj_charmarker : Object<obj_charmarker> {
    int group = 0;
    int who = 0;            // 0 the player, 1 and 2 the followers
    int lastmarker = 0;     // 1: its group is the last one
    double goal_y_pos = 0;  // the player's y at this place, not that of the feet
    FIELDS(group, who, lastmarker, goal_y_pos)

    obj_charmarker();
};
