// The host comments on what he sees. Only his newest shout is on the screen.
#pragma once

#include <string>

#include "engine/engine.hpp"

struct obj_writer;

struct obj_ch3_darudshouter_alt : Object<obj_ch3_darudshouter_alt> {
    std::string mystring;
    int customlife = -1;  // frames; -1: by its length
    bool skippable = true;
    FIELDS(mystring, customlife)

    obj_ch3_darudshouter_alt() { depth = -99; }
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

Ref<obj_ch3_darudshouter_alt> scr_darudshouter(const std::string& text, int life = -1, bool skippable = true);
