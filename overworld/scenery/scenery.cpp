#include "overworld/scenery/scenery.hpp"

#include "core/depth.hpp"
#include "core/globals.hpp"
#include "core/instances.hpp"
#include "core/layers.hpp"

void obj_scenery::create() {
    if (global::darkzone) scr_darksize(this);
    if (flat) depth = layer::flat;
    else scr_depth(this);
}

// A lamp's light on the ground, which brightens what it falls on.
struct obj_lamplight : Object<obj_lamplight, obj_scenery> {
    obj_lamplight() { flat = true; }
    void draw() override {
        const draw::Keep keep;
        draw::state().blend = draw::blend::add;
        draw_self();
    }
};
