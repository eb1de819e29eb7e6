// The dark that the fountain breathes out. It thickens towards the east.
#pragma once

#include "engine/object.hpp"

struct obj_dw_blacksmoke : Object<obj_dw_blacksmoke> {
    obj_dw_blacksmoke() { depth = 5000; }
    void draw() override;

private:
    int timer = 0;
};
