// How enemies leave: running, dying, frozen stiff or spared.
#pragma once

#include "engine/engine.hpp"

struct obj_monsterparent;

void scr_defeatrun(obj_monsterparent&);  // it is gone after this; its recruit is lost
void scr_spareanim(obj_monsterparent&);
Ref<> scr_fakespare(obj_monsterparent&);  // it stays in the battle, unseen
