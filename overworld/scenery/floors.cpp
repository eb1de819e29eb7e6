#include "overworld/scenery/floors.hpp"

#include "overworld/walking/player.hpp"
#include "pictures/shapes.hpp"

obj_heightfloor::obj_heightfloor() {
    mask = shape_area;
    visible = false;
}

// A ramp: the player's level is that of the side on which the player stands.
struct obj_heightfloor_changer : Object<obj_heightfloor_changer, obj_heightfloor> {
    int floorheight_below = 0;
    FIELDS(floorheight_below)

    void climb(obj_mainchara& player) { player.floorheight = player.box().top < y ? floorheight : floorheight_below; }
    static void collisions(Touch<obj_heightfloor_changer>& when) { when.touches<&obj_heightfloor_changer::climb>(); }
};
