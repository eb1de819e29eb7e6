// The light game, in which the battle against the host ends: what he himself has to know of it. The party's side of it, its
// cursor, hearts and channels, isn't built yet; the room room_light_game_test shows his.
#pragma once

#include "engine/object.hpp"
#include "overworld/tv_turn_off.hpp"

struct obj_lightemup_controller : Object<obj_lightemup_controller> {
    int transitioninit = 0;  // 1: the last hit has been made; 2: another channel
    int extra_timer = 0;
    bool shooting_enabled = true;
    FIELDS(transitioninit, extra_timer, shooting_enabled)
};

// Where the hearts hit him, and what he still stands.
struct obj_shadowman_sharpshoot_target : Object<obj_shadowman_sharpshoot_target> {
    static constexpr int host = 4;
    int type = 0;
    double darudhp = 100, darudhpmax = 100;
    FIELDS(type, darudhp, darudhpmax)

    obj_shadowman_sharpshoot_target() { visible = false; }
};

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

// A light that he throws: it spreads, waits, and attacks.
struct obj_darud_lightemup_bullet : Object<obj_darud_lightemup_bullet> {
    int hp = 1;
    int timer = 0, damagetimer = 999;  // frames until it strikes
    bool specialmovement = false;      // thrown, not sliding by itself
    int specialmovementexpansiontime = 20, specialmovementwaittime = 20, specialmovementattacktime = 60;
    int spreadtype = 0;
    bool vanish = false;
    FIELDS(hp, timer, damagetimer, specialmovement, specialmovementexpansiontime, specialmovementwaittime, specialmovementattacktime, vanish)

    obj_darud_lightemup_bullet();
    void step() override;
};
