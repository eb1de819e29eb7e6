// Bullets in rooms that fade in. They can hurt once they are opaque.
#pragma once

#include "overworld/bullets.hpp"

struct obj_overworld_spade : Object<obj_overworld_spade, obj_overworldbulletparent> {
    bool effect = false;  // leaves shrinking afterimages
    double spin = 0;      // degrees per frame
    FIELDS(effect, spin)

    obj_overworld_spade();
    void step() override;

protected:
    void appear();
};
