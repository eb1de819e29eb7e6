// What lies behind a battle and hides the room. Scenes wait until it is gone.
#pragma once

#include <vector>

#include "engine/object.hpp"

struct obj_battleback : Object<obj_battleback> {
    enum { couch, dojo, dunes, shore, halls, cellar, counter, checkerboard, burning_stage, green_room };
    int bgtype = couch;    // where it is: the room's rules say `has battle_ground=2`
    bool leaving = false;  // it clears up, and goes
    double bgspeed = 1;    // of what drifts by
    FIELDS(bgtype, leaving, bgspeed)

    obj_battleback();
    void draw() override;

    struct Figure {
        Ref<> who;
        int hero;  // whose feet they are; 0: nobody's of the party
    };
    std::vector<Figure> figures;

private:
    double drifted = 0;
};

// For who runs in or off, or stands there in an enemy's place: heroes and enemies have a shadow anyway.
void throw_shadow(Ref<> figure, int hero = 0);
