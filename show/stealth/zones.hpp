// Areas of the floor in which the party sneaks along a wall, with its back to it. Rooms place them.
#pragma once

#include "engine/object.hpp"
#include "overworld/scenery/floors.hpp"

struct obj_b3bs_stealtharea : Object<obj_b3bs_stealtharea, obj_own_risk> {
    std::string extflag = "none";
    FIELDS(extflag)

    obj_b3bs_stealtharea();
};

// An area in which a guard's lamp doesn't find Rova.
struct obj_b3bs_stealthsafe : Object<obj_b3bs_stealthsafe> {
    obj_b3bs_stealthsafe();
};

// The low edge of a zone, with slanting ends around which the party slides. Its horizontal scale is its length in units of 40 pixels.
struct obj_b3bs_stealthSolid : Object<obj_b3bs_stealthSolid> {
    std::string extflag = "none";  // of its zone
    FIELDS(extflag)

    obj_b3bs_stealthSolid();
    void step() override;
    void destroyed() override;

private:
    std::vector<Ref<>> walls;
};

// Creates arrows on the wall and footprints below them, for every zone that the room has now.
void scr_stealth_drawmarkers();
void end_stealth();  // removes all zones, edges and lights
