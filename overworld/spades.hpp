// Bullets of the overworld that come out of nowhere: ghosts at first, they can hurt once they are solid.
#pragma once

#include "overworld/bullets.hpp"

struct obj_overworld_spade : Object<obj_overworld_spade, obj_overworldbulletparent> {
    bool effect = false;  // leaves images behind that shrink
    double spin = 0;      // degrees a frame
    FIELDS(effect, spin)

    obj_overworld_spade();
    void step() override;

protected:
    void appear();
};
