// Stretches of floor along which the party sneaks with its back to the wall. Rooms place them.
#pragma once

#include "engine/object.hpp"
#include "overworld/scenery/floors.hpp"

struct obj_b3bs_stealtharea : Object<obj_b3bs_stealtharea, obj_own_risk> {
    std::string extflag = "none";
    FIELDS(extflag)

    obj_b3bs_stealtharea();
};

// Whoever stands here isn't found by a guard's lamp.
struct obj_b3bs_stealthsafe : Object<obj_b3bs_stealthsafe> {
    obj_b3bs_stealthsafe();
};

// The low edge of a zone, with slanting ends around which the party slides. Its horizontal scale is its length in 40 pixels.
struct obj_b3bs_stealthSolid : Object<obj_b3bs_stealthSolid> {
    std::string extflag = "none";  // of its zone
    FIELDS(extflag)

    obj_b3bs_stealthSolid();
    void step() override;
    void destroyed() override;

private:
    std::vector<Ref<>> walls;
};

// Arrows on the wall and footprints below them, for every zone of the room as it is now.
void scr_stealth_drawmarkers();
void end_stealth();  // no zone, edge or light is left
