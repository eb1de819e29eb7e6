// A remote control. While a tape plays, the arrow keys change its volume, which is shown by green bars.
#pragma once

#include "engine/object.hpp"

struct obj_remote_control : Object<obj_remote_control> {
    static constexpr int loudest = 12;
    int volume = 9;
    int shown = 0;  // frames until the bars disappear
    FIELDS(volume, shown)

    void step() override;
    void draw() override;
    double gain() const;
};
