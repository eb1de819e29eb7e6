// How enemies leave: running, dying, frozen stiff or spared.
#pragma once

#include "engine/engine.hpp"

struct obj_monsterparent;

void scr_defeatrun(obj_monsterparent&);  // it is gone after this; its recruit is lost
void scr_spareanim(obj_monsterparent&);
Ref<> scr_fakespare(obj_monsterparent&);  // it stays in the battle, unseen
void show_recruit_count(obj_monsterparent&);

// A white copy of a figure's picture that flares up and fades.
struct obj_oflash : Object<obj_oflash> {
    Ref<> target;
    bool follow = false;
    FIELDS(follow)
    void step() override;
    void draw() override;

private:
    double siner = 0;
};
Ref<obj_oflash> scr_oflash(Ref<> figure, bool follow = false);
