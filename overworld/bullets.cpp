#include "overworld/bullets.hpp"

void disarm_overworld_bullets() {
    for (obj_overworldbulletparent& bullet : each<obj_overworldbulletparent>()) bullet.active = 0;
}
