// Figures that replace others on the battlefield.
#pragma once

#include "engine/engine.hpp"

struct obj_heroparent;

// A picture of double size. If it replaces a hero, it is destroyed when no speech balloon is left, and the hero is visible again.
struct obj_battle_marker : Object<obj_battle_marker> {
    Ref<obj_heroparent> sourceobject;
    Sprite endanimation;  // played once before it is destroyed

    obj_battle_marker() { xscale = yscale = 2; }
    void step() override;
    void animation_end() override;
    void destroyed() override;
};
Ref<obj_battle_marker> scr_battle_marker(double x, double y, Sprite);

// Lets a guarding hero (Daroz or Duzazi) peek out to say something. Call it after the balloon was created.
Ref<obj_battle_marker> scr_guardpeek(Ref<obj_heroparent>);

// A frozen figure. With `inbattle` it is destroyed when the battle ends.
struct obj_frozennpc : Object<obj_frozennpc> {
    int fresh = 1, timer = 1;
    int skipsolid = 1;  // 0: the figure is solid
    int inbattle = 0;
    FIELDS(fresh, timer, skipsolid, inbattle)

    obj_frozennpc();
    void create() override;
    void step() override;
};
