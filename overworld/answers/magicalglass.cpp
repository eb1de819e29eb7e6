// A floor of glass that shows only under a follower.
#include "overworld/walking/followers.hpp"
#include "pictures/overworld.hpp"

struct obj_magicalglass : Object<obj_magicalglass> {
    obj_magicalglass() {
        sprite = spr_magicalglass;
        depth = 700000;
        alpha = 0;
    }
    void step() override { alpha = touching<obj_caterpillarchara>(*this) ? 1 : alpha * 7 / 8; }
};
