// Two spotlights search for Duzazi and find him. Then he turns into a plush figure of himself.
#pragma once

#include "engine/engine.hpp"

struct obj_popularboy_act : Object<obj_popularboy_act> {
    void create() override;
    void step() override;
    void draw() override;

private:
    int timer = 0;
    draw::Point middle;
    draw::Point light(int which) const;
    double clear() const;
};

bool duzazi_is_changing();  // true until the smoke has cleared
void turn_duzazi_back();
