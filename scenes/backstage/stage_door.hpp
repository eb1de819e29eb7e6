// The double door in the hallway's back wall. Its sign lights up when it is the party's turn.
#pragma once

#include "engine/object.hpp"

struct obj_dw_interstitial_door : Object<obj_dw_interstitial_door> {
    bool is_active = false;
    int lit = 0;  // frames
    FIELDS(is_active, lit)

    obj_dw_interstitial_door();
    void turn_on();  // permanently
    void draw() override;

private:
    double rainbow_time = 0.025;
};
