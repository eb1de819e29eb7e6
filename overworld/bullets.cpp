/*
 * Makes bullets in rooms harmless without removing them, and destroys those that leave the view.
 */
#include "overworld/bullets.hpp"

#include "core/instances.hpp"

void disarm_overworld_bullets() {
    for (obj_overworldbulletparent& bullet : each<obj_overworldbulletparent>()) bullet.active = 0;
}

void obj_overworldbulletparent::end_step() {
    if (destroyoffscreen && !scr_onscreen_tolerance(this, tolerance)) destroy();
}
