// Base class of things that the sword can strike, and the area of a slash.
#pragma once

#include "engine/object.hpp"

struct obj_swordobjparent : Object<obj_swordobjparent> {
    int active = 1;  // 0: the player doesn't carry the sword in its sword area
    int invincible = 0, invincibletimer = 0;
    int destroyhitbox = 0;  // 1: the slash ends when it strikes this
    virtual void struck() {}
    FIELDS(active, invincible, invincibletimer, destroyhitbox)
};

// The area of a slash. It exists for three frames.
struct obj_swordhitbox : Object<obj_swordhitbox> {
    double damage = 0;
    FIELDS(damage)

    obj_swordhitbox();
    void create() override { alarm[0] = 3; }
    void alarm0() override { destroy(); }
    void strike(obj_swordobjparent&);
    static void collisions(Touch<obj_swordhitbox>& when) { when.touches<&obj_swordhitbox::strike>(); }
};
