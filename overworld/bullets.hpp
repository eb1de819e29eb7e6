// Bullets that fly through a room while the player walks there.
#pragma once

#include "engine/object.hpp"

struct obj_overworldbulletparent : Object<obj_overworldbulletparent> {
    int active = 1;  // 0: it no longer hurts
    virtual void hits() {}  // hurts the party and calls the player's stun(7)
    FIELDS(active)
};

void disarm_overworld_bullets();
