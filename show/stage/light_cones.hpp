// Cones of light in the dark. Everything with a greater depth is only visible within them, so a scene chooses by depth what they reveal.
//
//     const auto dark = make<obj_light_cones>(0, 0);
//     dark->cones = {{.x = 1520, .floor_y = 295, .half_width = 60}};
#pragma once

#include <vector>

#include "core/layers.hpp"
#include "engine/object.hpp"

struct obj_light_cones : Object<obj_light_cones> {
    struct Cone {
        double x = 0, floor_y = 0;
        double half_width = 60;   // of its pool on the floor
        double pool_height = 30;  // of the pool
        bool cuts = true;         // false: it only shines; the dark behind it stays
        double strength = 0.5;
    };
    std::vector<Cone> cones;
    double darkness = 1;  // of all that isn't in a cone
    FIELDS(darkness)

    obj_light_cones() { depth = layer::shadows; }
    void draw() override;

private:
    void cut_cones_out() const;
};
