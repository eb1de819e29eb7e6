// The host comments on what he sees. Only his newest shout is on the screen.
#pragma once

#include <string>

#include "core/layers.hpp"
#include "engine/engine.hpp"
#include "text/box_frame.hpp"

struct obj_dialoguer;
struct obj_writer;

struct obj_ch3_darudshouter_alt : Object<obj_ch3_darudshouter_alt> {
    std::string mystring;
    int customlife = -1;  // frames; -1: by its length
    bool skippable = true;
    FIELDS(mystring, customlife)

    obj_ch3_darudshouter_alt() { depth = layer::before_texts + 1; }
    void step() override;
    void end_step() override;
    void draw() override;
    void destroyed() override;

private:
    int lifetime = 0, lifetimer = 0;
    double animindex = 0;
    Ref<obj_writer> writer;
    void begin();
};

// A shout in a text box, with a small dancing host beside it.
struct obj_ch3_darudshouter : Object<obj_ch3_darudshouter> {
    std::string mystring;
    int customlife = -1;
    int side = box_at::bottom;
    FIELDS(mystring, customlife, side)

    obj_ch3_darudshouter() { depth = layer::letters; }
    void step() override;
    void draw() override;
    void destroyed() override;

private:
    int boxlife = 0, timer = 0;
    double animindex = 0;
    Ref<obj_dialoguer> d;
};

Ref<obj_ch3_darudshouter_alt> scr_darudshouter(const std::string& text, int life = -1, bool skippable = true);
