// Somebody in the kitchen has pressed W.
#pragma once

#include "engine/engine.hpp"

struct obj_chef_laser_easteregg1 : Object<obj_chef_laser_easteregg1> {
    int timer = 0, timermax = 5 + chance::whole(0, 11);
    FIELDS(timer, timermax)

    void create() override;
    void step() override;
    void draw() override {}  // the kitchen draws it, behind its wall
};

struct LaserShow {
    void step(bool wanted);  // once a frame; it begins when it is wanted
    static void draw();

private:
    bool begun = false;
    int timer = 0;
};
