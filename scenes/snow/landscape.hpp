/*
 * Draws a snowy landscape from back to front, as distance, ground and darkness, keeping the
 * fountain's animation frame between draws.
 */
#pragma once

#include "engine/object.hpp"

struct obj_dw_snow_zone_parallax : Object<obj_dw_snow_zone_parallax> {
    double fountain_speed = 0.2;  // animation frame of the fountain
    FIELDS(fountain_speed)

    obj_dw_snow_zone_parallax();
    void create() override;
    void draw() override;

private:
    void draw_distance();
    void draw_ground();
    void draw_darkness() const;
};
