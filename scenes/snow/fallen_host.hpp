// The host when he is struck down: his face shows static, both arms fly off, and a damage number appears.
#pragma once

#include "core/sequence.hpp"

struct obj_daruddeath_event : Object<obj_daruddeath_event> {
    obj_daruddeath_event();
    void create() override;
    void step() override { fall.step(); }
    void draw() override;

private:
    Sequence fall;
    bool sparks = false, testbars = false;
    Sequence falls();
    void throw_arms();
};

void crash_of_a_blow();  // sounds of the knight's blow
