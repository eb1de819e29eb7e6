// Lamplight between the cushions. It brightens each pixel in proportion to its own brightness, so the dark behind an edge stays dark.
#include "overworld/scenery/scenery.hpp"

struct obj_couch_lamplight : Object<obj_couch_lamplight, obj_scenery> {
    obj_couch_lamplight() { flat = true; }
    void draw() override {
        const draw::Keep keep;
        draw::state().blend = {draw::Factor::target_colour, draw::Factor::one, draw::Factor::zero, draw::Factor::one};
        draw_self();
    }
};
