// The door of the school's closet, which once led to another world. Now it is shut, and a low sun shines on it.
#include "core/instances.hpp"
#include "core/layers.hpp"
#include "pictures/town_places.hpp"
#include "scenes/school/low_sun.hpp"

struct obj_musicer_town;

struct obj_darkdoor : Object<obj_darkdoor> {
    obj_darkdoor() { sprite = spr_dark_door, frame_speed = 0, depth = layer::flat; }
    void create() override {
        if (global::plot < plot::kitchen_open) return;
        low_sun(LitRoom::corridor);
        if (!exists<obj_musicer_town>()) make(type_of<obj_musicer_town>(), 0, 0);
    }
};
