// Shared by the three parts of the scene: two_lamps.cpp runs it, her_story.cpp is Daroz's story, hope.cpp what follows from it.
#pragma once

#include "cutscene/host/darud.hpp"
#include "cutscene/verbs.hpp"
#include "gfx/markers.hpp"
#include "show/stage/light_cones.hpp"

struct TwoLamps {
    static constexpr double view_x = 1040, floor_y = 295;

    int host = 0;
    Ref<obj_actor_darud> darud;
    Ref<obj_light_cones> lamps, daroz_lamp;
    Ref<obj_marker> black;  // covers the scene, except for the actors in front of it

    void c_daroz_tells(const Cast&) const;
    void c_hope(const Cast&) const;
};
