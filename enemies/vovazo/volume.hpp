// How loud a battle is. While it is turned up, bullets are larger and give more TP.
#pragma once

#include "engine/object.hpp"

struct obj_volumeup : Object<obj_volumeup> {  // while one exists
    obj_volumeup() { visible = false; }
};

namespace volume {
void turn_up(double x, double y);
void mute();       // until somebody turns it up
void back_down();  // at the end of a turn
}  // namespace volume
