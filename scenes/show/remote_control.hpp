// Somewhere in the couch there is a remote control. While a tape plays the arrows make it louder and softer, and green bars say so.
#pragma once

#include "engine/object.hpp"

struct obj_remote_control : Object<obj_remote_control> {
    static constexpr int loudest = 12;
    int volume = 9;
    int shown = 0;  // frames for which the bars are still there
    FIELDS(volume, shown)

    void step() override;
    void draw() override;
    double gain() const;
};
