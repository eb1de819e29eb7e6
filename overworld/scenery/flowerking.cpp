// A king of flowers. It only stands there.
#include "core/depth.hpp"
#include "pictures/overworld.hpp"

struct obj_flowerking : Object<obj_flowerking> {
    obj_flowerking() { sprite = spr_flowerking; }
    void create() override { scr_depth(this); }
};
