// The host, cut down: static where his middle was, both arms in the air, and the number over him is real.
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

void crash_of_a_blow();  // the knight's, whoever it hits
