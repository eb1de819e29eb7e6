#pragma once

#include "engine/object.hpp"

struct obj_dw_snow_zone_parallax : Object<obj_dw_snow_zone_parallax> {
    double fountain_speed = 0.2;  // the fountain's picture
    FIELDS(fountain_speed)

    obj_dw_snow_zone_parallax();
    void draw() override;

private:
    void draw_distance();
    void draw_ground();
    void draw_darkness() const;
};
