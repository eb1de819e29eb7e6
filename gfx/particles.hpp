// Small things that fly about and are gone.
#pragma once

#include "engine/engine.hpp"

// Fades and shrinks to nothing, and never lives on outside the view. Alarm 0 ends it too.
struct obj_particle_generic : Object<obj_particle_generic> {
    double fade_rate = 0;    // alpha lost a frame
    double shrink_rate = 0;  // scale lost a frame
    int timer = -1;          // frames left; -1: no limit
    FIELDS(fade_rate, shrink_rate, timer)

    obj_particle_generic();
    void step() override;
    void outside_view() override { destroy(); }
    void alarm0() override { destroy(); }
};

// Spins, and may have any of its pictures.
struct obj_particle_effect : Object<obj_particle_effect> {
    int lifetime = 0;          // frames left; 0: no limit
    bool fadeondeath = false;  // in its last ten frames
    bool destroyoffscreen = true;
    double rotation = 0;  // degrees a frame
    bool random_image = false;
    FIELDS(lifetime, fadeondeath, destroyoffscreen, rotation, random_image)

    void step() override;
};

// A square that grows and fades, from alarm 0 on.
struct obj_fx_growsquare : Object<obj_fx_growsquare> {
    Colour color = colour::red;
    double growspeed = 4;    // pixels a frame, on each side
    double fadespeed = 0.1;  // alpha lost a frame; above 1 it doesn't show yet
    FIELDS(color, growspeed, fadespeed)

    obj_fx_growsquare() { alpha = 1.5; }
    void create() override { alarm[0] = 1; }
    void alarm0() override { active = true; }
    void draw() override;

private:
    bool active = false;
    double growth = 0;
};
void scr_fx_housesquare(Ref<> caller, double x, double y, Colour);  // three, one after the other

// Light that breathes up and down.
struct obj_gradientglow : Object<obj_gradientglow> {
    Colour chosencolor = colour::white;
    FIELDS(chosencolor)

    obj_gradientglow();
    void create() override { colour = chosencolor; }
    void step() override;

private:
    int timer = 0;
};
