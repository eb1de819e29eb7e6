// Bullets that fly through a room while the player walks there.
#pragma once

#include "core/autoplay.hpp"
#include "engine/object.hpp"

struct obj_overworldbulletparent : Object<obj_overworldbulletparent>, Hurts {
    int active = 1;  // 0: it no longer hurts
    bool hurts() const override { return active == 1; }
    virtual void hits() {}  // hurts the party and calls the player's stun(7)
    FIELDS(active)
};

void disarm_overworld_bullets();
