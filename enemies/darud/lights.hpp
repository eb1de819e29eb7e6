// The party's part of the light game: three heroes shoot hearts at lights that fly at them, and in the end at the host himself.
//
//   lights.cpp        the party, and what is behind it        light.cpp        one light
//   games/lights.cpp  streams of lights, for points           games/finale.cpp the host throws lights and can be hit
#pragma once

#include "enemies/vezuroror/hearts.hpp"

struct obj_lightemup_controller : Object<obj_lightemup_controller> {
    int channelnumber = 1;   // counts up; modulo 5 it is the party's look and the background
    int invincibility = 0;   // frames in which no other miss counts
    int shooting_delay = 0;  // frames until the party can shoot
    bool shooting_enabled = true;
    enum Transition { none, last_hit, other_channel };
    int transitioninit = none;
    int extra_timer = 0;    // frames; the channel changes when it reaches 10
    double strength = 200;  // of the next channel change; falls when changes come so fast that they would dazzle
    FIELDS(channelnumber, invincibility, shooting_enabled, transitioninit, extra_timer)

    void create() override;
    void step() override;
    void draw() override;
    void clean_up() override;
    int channel() const { return channelnumber % 5; }
    void keep_sight_near(double sinks);  // for channels that are too short to aim: the sight is in front of the party, in line with the light

private:
    Ref<obj_shadowman_sharpshoot_cursor> sight;
    void take_places();
    void take_poses() const;
    void change_channel();
};

// A light. It flies at the party, or spreads and waits first, and then strikes. `hp` hearts destroy it.
struct obj_darud_lightemup_bullet : Object<obj_darud_lightemup_bullet, obj_shadowman_sharpshoot_target> {
    int hp = 1;
    int timer = 0, damagetimer = 999;  // frames; frames until it strikes
    bool comes_by_itself = false;      // true: strikes when it reaches the party
    bool harmless = false;             // true: only to practise on
    bool bounce = false;
    bool specialmovement = false;  // thrown by the host: it spreads, waits, attacks
    int specialmovementexpansiontime = 20, specialmovementwaittime = 20, specialmovementattacktime = 60;
    bool vanish = false;
    FIELDS(hp, timer, damagetimer, specialmovement, specialmovementexpansiontime, specialmovementwaittime, specialmovementattacktime, vanish)

    obj_darud_lightemup_bullet();
    void create() override { hittable = false; }
    void step() override;
    void draw() override;
    void be_hit() override;

private:
    int maxhp = 0, shaken = 0;
    double turned = 0;
    void fly_as_thrown();
    void arrive();
    double strikes_in() const;  // frames
    void strike();
    void go_out();
    Ref<> leave_puff();
    void burst();
};

// One column of a white wave. The wave starts where a light has hit the party, and extinguishes all lights that it reaches.
struct obj_clearbullets_fx : Object<obj_clearbullets_fx> {
    int count = 15;            // columns that follow, including this one
    int spread_direction = 0;  // 0: both ways, 1: to the right, -1: to the left
    void create() override { alpha = 0.4; }
    void draw() override;
};
