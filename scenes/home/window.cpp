// The window in Rova's room. Since the story has begun it stands open.
#include "core/depth.hpp"
#include "core/globals.hpp"
#include "core/instances.hpp"
#include "flags/plot.hpp"
#include "gfx/markers.hpp"
#include "pictures/town_rooms.hpp"

struct obj_rovaroom : Object<obj_rovaroom> {
    obj_rovaroom() {
        sprite = spr_rovas_curtains;
        frame_speed = 0;
    }
    void create() override {
        const Ref<obj_marker> window = scr_marker(140, 40, spr_rovas_window);
        scr_depth(window);
        scr_depth(this);
        depth -= 1;  // the curtains hang before the glass
        frame = window->frame = global::plot > plot::begins;
    }
};
