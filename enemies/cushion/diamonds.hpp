// A diamond that forms above the soul and then flies at it.
#pragma once

#include "battle/bullets/patterns.hpp"

Ref<obj_collidebullet> diamond_near_soul(obj_dbulletcontroller&);
void forget_coming_diamonds();
