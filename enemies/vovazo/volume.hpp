// The volume of a battle. While it is raised, bullets are larger and give more TP.
#pragma once

#include "engine/object.hpp"

struct obj_volumeup : Object<obj_volumeup> {  // the volume is raised while one exists: until the end of the enemies' turn, even if Vovazo has left
    obj_volumeup() { visible = false; }
    void step() override;
};

namespace volume {
void turn_up(double x, double y);
void mute();  // until it is turned up
}  // namespace volume
