// A lamp that follows a character, with a pool of light at the feet and a reflection in the floor.
//
//     lamp->target = cast.rova_actor;   lamp->auto_offset = true;   lamp->con = 1;      lit
#pragma once

#include "engine/object.hpp"

struct obj_spotlight : Object<obj_spotlight> {
    Ref<> target;
    int con = 0;  // above 0 it is lit
    Colour light_color = rgb(167, 250, 220);
    double offset_x = 0, offset_y = 0;  // from the target's place to the point that it aims at
    bool auto_offset = false;           // true: the target's centre
    bool auto_x = false;                // true: it moves straight above the point at which it first aims
    bool auto_floor = true;             // the floor is where the target's feet are
    double floor_y = 370;
    double size = 34;  // the beam's angle
    bool dark_mode = true;
    FIELDS(con, light_color, offset_x, offset_y, auto_offset, auto_x, auto_floor, floor_y, size, dark_mode)

    obj_spotlight();
    void step() override;
    void draw() override;

private:
    bool aimed = false;
    void draw_light();
    void draw_target();
};
