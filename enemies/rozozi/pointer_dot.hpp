// The laser pointer's red dot. It wanders over the view, and the weather can follow it.
#pragma once

#include <vector>

#include "battle/bullets/bullets.hpp"

struct obj_rozozi_laser_pointer_controller : Object<obj_rozozi_laser_pointer_controller, obj_bulletparent> {
    using Way = std::vector<draw::Point>;  // relative to the view

    int pace = 30;       // frames from one point to the next
    bool calls = false;  // the weather follows it
    FIELDS(pace, calls)

    obj_rozozi_laser_pointer_controller();
    void go(Way);
    void step() override;
    void draw() override;

private:
    Way way;  // empty: the dot rests
    int timer = 0, drawn = 0;
    static void call(Instance&, draw::Point to, double gain);
};
