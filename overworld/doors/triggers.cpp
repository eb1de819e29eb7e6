/*
 * Gives both kinds of area the same shape and keeps them invisible.
 */
#include "overworld/doors/triggers.hpp"

#include "pictures/shapes.hpp"

obj_trigger::obj_trigger() {
    sprite = shape_area;
    visible = false;
}
obj_triggervolume::obj_triggervolume() {
    sprite = shape_area;
    visible = false;
}
