// A glass floor that is visible only under followers.
#include "core/layers.hpp"
#include "overworld/walking/followers.hpp"
#include "pictures/overworld.hpp"

struct obj_magicalglass : Object<obj_magicalglass> {
    obj_magicalglass() {
        sprite = spr_magicalglass;
        depth = layer::glass;
        alpha = 0;
    }
    void step() override { alpha = touching<obj_caterpillarchara>(*this) ? 1 : alpha * 7 / 8; }
};
