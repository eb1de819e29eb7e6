// Figures that stand in for somebody on the battlefield.
#pragma once

#include "engine/engine.hpp"

struct obj_heroparent;

// A picture of double size. With a hero behind it, it gives the place back when the balloon beside it is gone.
struct obj_battle_marker : Object<obj_battle_marker> {
    Ref<obj_heroparent> sourceobject;
    Sprite endanimation;  // played once, before it goes

    obj_battle_marker() { xscale = yscale = 2; }
    void step() override;
    void animation_end() override;
    void destroyed() override;
};
Ref<obj_battle_marker> scr_battle_marker(double x, double y, Sprite);

// Who guards looks out from behind it to say something: Daroz and Duzazi do. Call it after the balloon was opened.
Ref<obj_battle_marker> scr_guardpeek(Ref<obj_heroparent>);

// Somebody frozen stiff. In a battle the body goes with the battle.
struct obj_frozennpc : Object<obj_frozennpc> {
    int fresh = 1, timer = 1;
    int skipsolid = 1;  // 0: nobody walks through it
    int inbattle = 0;
    FIELDS(fresh, timer, skipsolid, inbattle)

    obj_frozennpc();
    void create() override;
    void step() override;
};
