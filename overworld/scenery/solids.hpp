// Solid areas that block the player. Rooms stretch them over their walls.
#pragma once

#include "engine/object.hpp"

struct obj_solidblock : Object<obj_solidblock> {
    obj_solidblock();
};
struct obj_soliddark : Object<obj_soliddark, obj_solidblock> {};
struct obj_solidblocksized : Object<obj_solidblocksized, obj_solidblock> {};

Ref<> scr_create_hitbox_solid(Ref<>);  // makes a wall of the size of the instance's hitbox
