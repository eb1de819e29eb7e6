// An easter egg: lasers in the kitchen, after a press of W.
#pragma once

#include "engine/engine.hpp"

struct obj_chef_laser_easteregg1 : Object<obj_chef_laser_easteregg1> {
    int timer = 0, timermax = 5 + chance::whole(0, 11);
    FIELDS(timer, timermax)

    void create() override;
    void step() override;
    void draw() override {}  // the kitchen draws it, behind its wall
};

// A laser that fills the whole screen. Nothing in the game creates it.
struct obj_chef_laser_easteregg2 : Object<obj_chef_laser_easteregg2> {
    int timer = 0;
    static constexpr int timermax = 150;
    double image_alpha2 = 0;  // opacity of its white light
    FIELDS(timer, image_alpha2)

    void create() override;
    void step() override;
    void draw() override {}
    void draw_behind_wall();
};

struct LaserShow {
    void step(bool wanted);  // call it once per frame; `wanted` starts the show
    static void draw();

private:
    bool begun = false;
    int timer = 0;
};
