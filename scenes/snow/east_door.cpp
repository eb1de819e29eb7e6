// East of the snow, in front of a door: Daroz stands a little apart and looks at it.
#include "core/globals.hpp"
#include "core/instances.hpp"
#include "flags/plot.hpp"
#include "overworld/walking/followers.hpp"
#include "overworld/walking/members.hpp"

struct obj_room_snow_zone_east_door : Object<obj_room_snow_zone_east_door> {
    void room_start() override {
        if (global::plot >= plot::chapter_over) return;
        scr_setparty(true);
        for (obj_caterpillarchara& it : each<obj_caterpillarchara>()) {
            it.fun = 1;
            it.follow = 0;
            it.sprite = it.usprite;
            setxy(it, 410, 254);
        }
    }
    void draw() override {}
};
