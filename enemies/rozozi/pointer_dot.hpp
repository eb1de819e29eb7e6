// The laser pointer's red dot. It wanders over the view, and the weather can follow it.
#pragma once

#include <vector>

#include "battle/bullets/bullets.hpp"

struct obj_rozozi_laser_pointer_controller : Object<obj_rozozi_laser_pointer_controller, obj_bulletparent> {
    using Route = std::vector<draw::Point>;  // relative to the view

    int frames_per_point = 30;      // frames from one point to the next
    bool attracts_weather = false;  // the weather follows it
    FIELDS(frames_per_point, attracts_weather)

    obj_rozozi_laser_pointer_controller();
    void go(Route);
    void step() override;
    void draw() override;

private:
    Route route;  // empty: the dot rests
    int timer = 0, drawn = 0;
    static void call(Instance&, draw::Point to, double gain);
};
