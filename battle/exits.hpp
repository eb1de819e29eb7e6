// How enemies leave: running, dying, frozen stiff or spared.
#pragma once

#include "engine/engine.hpp"

struct obj_monsterparent;

void scr_defeatrun(obj_monsterparent&);  // replaces the enemy by its exit, and loses it as a recruit
void scr_spareanim(obj_monsterparent&);
Ref<> scr_fakespare(obj_monsterparent&);  // the enemy stays in the battle, but invisible
