// Short-lived particles.
#pragma once

#include "engine/engine.hpp"

// Fades and shrinks. Ends when nothing is left, outside the view, or on alarm 0.
struct obj_particle_generic : Object<obj_particle_generic> {
    double fade_rate = 0;    // alpha lost per frame
    double shrink_rate = 0;  // scale lost per frame
    int timer = -1;          // frames left; -1: no limit
    FIELDS(fade_rate, shrink_rate, timer)

    obj_particle_generic();
    void step() override;
    void outside_view() override { destroy(); }
    void alarm0() override { destroy(); }
};

// Spins. With random_image it shows a random frame of its sprite.
struct obj_particle_effect : Object<obj_particle_effect> {
    int lifetime = 0;          // frames left; 0: no limit
    bool fadeondeath = false;  // fades out in its last ten frames
    bool destroyoffscreen = true;
    double rotation = 0;  // degrees per frame
    bool random_image = false;
    FIELDS(lifetime, fadeondeath, destroyoffscreen, rotation, random_image)

    void step() override;
};

// A square that grows and fades, from alarm 0 on.
struct obj_fx_growsquare : Object<obj_fx_growsquare> {
    Colour color = colour::red;
    double growspeed = 4;    // pixels per frame, on each side
    double fadespeed = 0.1;  // alpha lost per frame; alpha starts above 1, which delays the fade
    FIELDS(color, growspeed, fadespeed)

    obj_fx_growsquare() { alpha = 1.5; }
    void create() override { alarm[0] = 1; }
    void alarm0() override { active = true; }
    void draw() override;

private:
    bool active = false;
    double growth = 0;
};
void scr_fx_housesquare(Ref<> caller, double x, double y, Colour);  // three squares, one after the other

// A light that pulsates vertically.
struct obj_gradientglow : Object<obj_gradientglow> {
    Colour chosencolor = colour::white;
    FIELDS(chosencolor)

    obj_gradientglow();
    void create() override { colour = chosencolor; }
    void step() override;

private:
    int timer = 0;
};
