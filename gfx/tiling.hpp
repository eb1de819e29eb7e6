// Pictures that are repeated over an area, or scroll within their own.
#pragma once

#include "engine/engine.hpp"

// Fills x1, y1 to x2, y2, both included; a tile's corner lies on the anchor.
void scr_draw_sprite_tiled_area(Sprite, double frame, double anchor_x, double anchor_y, double x1, double y1, double x2, double y2, double xscale,
                                double yscale, Colour = colour::white, double alpha = 1);

// Draws the picture at the instance's place, scrolled by an offset in its own pixels. It wraps around.
void draw_sprite_part_parallax(Ref<>, Sprite, double frame, double offset_x, double offset_y, double alpha, double scale = 2);

// An endless strip that scrolls. Its area is drawn three times side by side, with `loop_vertical` also three times one above the other.
struct obj_looping_tiled_area : Object<obj_looping_tiled_area> {
    double area_width = -1, area_height = -1;  // -1: the picture's own size
    double x_speed = 0, y_speed = 0;           // pixels per frame
    bool room_wide = false;                    // wraps around at the room's left edge instead of the view's
    bool loop_vertical = false;
    FIELDS(area_width, area_height, x_speed, y_speed, room_wide, loop_vertical)

    obj_looping_tiled_area() { xscale = yscale = 2; }
    void draw() override;
};
