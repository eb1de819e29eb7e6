// How loud a battle is. While it is turned up, bullets are larger and give more TP.
#pragma once

#include "engine/object.hpp"

struct obj_volumeup : Object<obj_volumeup> {  // while one exists: until the enemies have had their turn, whoever has left by then
    obj_volumeup() { visible = false; }
    void step() override;
};

namespace volume {
void turn_up(double x, double y);
void mute();  // until somebody turns it up
}  // namespace volume
