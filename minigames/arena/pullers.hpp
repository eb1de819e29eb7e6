// Rova and Duzazi stand above the arena and pull the rope that Daroz hangs on.
#pragma once

#include "minigames/arena/figures.hpp"

struct obj_zidoduduru_rovaandduzazi : Object<obj_zidoduduru_rovaandduzazi, obj_arena_figure> {
    double targx = 0, targy = 0;
    FIELDS(targx, targy)

    obj_zidoduduru_rovaandduzazi();
    void step() override;
    void draw() override;
    draw::Point rope_end() const;  // the rope's upper end, from which Daroz hangs

private:
    double heave_to = 0;  // pixels by which they lean
};

struct obj_arena_prop : Object<obj_arena_prop, obj_arena_figure> {};
