// Shoot the lights: the party stands on the left and shoots hearts, lights come at it from the right. At the end of the host's
// battle it is he who throws them, and he can be hit, too.
//
//   light.cpp  a light, and who shoots at it     light_game.cpp  what he does in it     attacks/light_em_up.cpp  lights without him
#pragma once

#include "enemies/vezuroror/hearts.hpp"
#include "overworld/doors/tv_turn_off.hpp"

// As long as there is one, the party shoots.
struct obj_lightemup_controller : Object<obj_lightemup_controller> {
    enum Transition { none, last_hit, other_channel };
    int transitioninit = none;
    int extra_timer = 0;  // frames of a change to another channel
    bool shooting_enabled = true;
    FIELDS(transitioninit, extra_timer, shooting_enabled)

    void create() override;
    void step() override;
    void draw() override {}
    void clean_up() override;

private:
    Ref<obj_shadowman_sharpshoot_cursor> sight;
};

// Where the hearts hit him, and what he still stands.
struct obj_darud_target : Object<obj_darud_target, obj_shadowman_sharpshoot_target> {
    double darudhp = 100, darudhpmax = 100;
    FIELDS(darudhp, darudhpmax)

    obj_darud_target();
    void be_hit() override;
    void draw() override {}
};

// His own battle isn't written yet. What the light game knows of it:
struct obj_darud_enemy : Object<obj_darud_enemy> {
    int minigametransition_con = 0;
    int staticfadetimermax = 0;
    FIELDS(minigametransition_con, staticfadetimermax)

    obj_darud_enemy() { visible = false; }
};
struct obj_darud_enemy_bg : Object<obj_darud_enemy_bg> {
    int speedup = 1, slowdown = 0;
    FIELDS(speedup, slowdown)
};

// A light: it spreads, waits, and attacks. So many hearts put it out.
struct obj_darud_lightemup_bullet : Object<obj_darud_lightemup_bullet, obj_shadowman_sharpshoot_target> {
    int hp = 1;
    int timer = 0, damagetimer = 999;  // frames until it strikes
    bool specialmovement = false;      // thrown, not sliding by itself
    int specialmovementexpansiontime = 20, specialmovementwaittime = 20, specialmovementattacktime = 60;
    int spreadtype = 0;
    bool vanish = false;
    FIELDS(hp, timer, damagetimer, specialmovement, specialmovementexpansiontime, specialmovementwaittime, specialmovementattacktime, vanish)

    obj_darud_lightemup_bullet();
    void create() override { hittable = false; }
    void step() override;
    void be_hit() override;

private:
    int maxhp = 0, shaken = 0;
    void strike();
};
