// The background of a battle, which hides the room. Scenes wait until it is destroyed.
#pragma once

#include <vector>

#include "engine/object.hpp"

struct obj_battleback : Object<obj_battleback> {
    enum { couch, dojo, dunes, shore, halls, cellar, counter, checkerboard, burning_stage, green_room };
    int bgtype = couch;    // the place; the room's rules set it: `has battle_ground=2`
    bool leaving = false;  // true: it fades out, then is destroyed
    double bgspeed = 1;    // speed factor of the layer that drifts by
    FIELDS(bgtype, leaving, bgspeed)

    obj_battleback();
    void draw() override;

    struct Figure {
        Ref<> who;
        int hero;  // the character, for the shadow's size; 0: not in the party
    };
    std::vector<Figure> figures;

private:
    double drifted = 0;
};

// Adds a shadow to another figure, such as one that runs into the battle or replaces an enemy. Heroes and enemies always have one.
void throw_shadow(Ref<> figure, int hero = 0);
