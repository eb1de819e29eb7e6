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

// One that nobody can have ordered: it fills the whole screen.
struct obj_chef_laser_easteregg2 : Object<obj_chef_laser_easteregg2> {
    int timer = 0;
    static constexpr int timermax = 150;
    double image_alpha2 = 0;  // of its white light
    FIELDS(timer, image_alpha2)

    void create() override;
    void step() override;
    void draw() override {}
    void draw_behind_wall();
};

struct LaserShow {
    void step(bool wanted);  // once a frame; it begins when it is wanted
    static void draw();

private:
    bool begun = false;
    int timer = 0;
};
