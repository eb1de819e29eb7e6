// The scenery of the shootout.
#pragma once

#include <string>

#include "core/autoplay.hpp"
#include "engine/engine.hpp"

struct obj_shootout_carriage : Object<obj_shootout_carriage> {
    double x_offset = 0;  // from the engine
    FIELDS(x_offset)

    obj_shootout_carriage();
    void create() override { x_offset = x; }
    void step() override;
};

// Base class of objects that hurt the horse on touch.
struct obj_shootout_hazard : Object<obj_shootout_hazard> {};
struct obj_shootout_cactus : Object<obj_shootout_cactus, obj_shootout_hazard> {
    obj_shootout_cactus();
    void step() override;
};

struct obj_shootout_dust : Object<obj_shootout_dust> {
    obj_shootout_dust();
    void step() override;
    void animation_end() override { destroy(); }

private:
    double rotspd = 0;  // degrees per frame
};

// Points that jump up above a gunman that was hit.
struct obj_shootout_text : Object<obj_shootout_text> {
    std::string text;
    int timer = 0;  // frames until it appears
    FIELDS(text, timer)

    obj_shootout_text() { alpha = 0; }
    void draw() override;

private:
    bool fades = false;
};
