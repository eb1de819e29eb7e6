// What the three parts of the scene share: two_lamps.cpp begins and ends it, her_story.cpp is what Daroz tells, hope.cpp what comes of it.
#pragma once

#include "cutscene/host/darud.hpp"
#include "cutscene/verbs.hpp"
#include "gfx/markers.hpp"
#include "show/stage/light_cones.hpp"

struct TwoLamps {
    static constexpr double view_x = 1040, floor_y = 295;

    int host = 0;
    Ref<obj_actor_darud> darud;
    Ref<obj_light_cones> lamps, her_lamp;
    Ref<obj_marker> black;  // covers everybody, but not who stands before it

    void c_daroz_tells(const Cast&) const;
    void c_hope(const Cast&) const;
};
