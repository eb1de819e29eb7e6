// The party shoots: hearts out of three pairs of hands, at lights that fly at it, and in the end at the host himself.
//
//   lights.cpp        the party, and the screens behind it    light.cpp        one light
//   games/lights.cpp  lights in streams, for points           games/finale.cpp he throws them, and can be hit
#pragma once

#include "enemies/vezuroror/hearts.hpp"

struct obj_lightemup_controller : Object<obj_lightemup_controller> {
    int channelnumber = 1;  // what the party looks like, and what is behind it: one of five
    int invincibility = 0;  // frames in which no other miss counts
    int waits = 0;          // frames until anybody shoots
    bool shooting_enabled = true;
    enum Transition { none, last_hit, other_channel };
    int transitioninit = none;
    int extra_timer = 0;    // frames of a change to another channel
    double strength = 200;  // of the next one, once they come so fast that they would dazzle
    FIELDS(channelnumber, invincibility, shooting_enabled, transitioninit, extra_timer)

    void create() override;
    void step() override;
    void draw() override;
    void clean_up() override;
    int channel() const { return channelnumber % 5; }
    void keep_sight_near(double sinks);  // for who has no time to aim: it is before the party, and points to the light

private:
    Ref<obj_shadowman_sharpshoot_cursor> sight;
    void take_places();
    void take_poses() const;
    void change_channel();
};

// A light: it comes, or spreads and waits first, and strikes. So many hearts put it out.
struct obj_darud_lightemup_bullet : Object<obj_darud_lightemup_bullet, obj_shadowman_sharpshoot_target> {
    int hp = 1;
    int timer = 0, damagetimer = 999;  // frames until it strikes
    bool comes_by_itself = false;      // strikes when it has reached the party
    bool harmless = false;             // somebody may practise with it
    bool bounce = false;
    bool specialmovement = false;  // thrown: it spreads, waits, attacks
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

// A white wave from where the party was hit: lights that it meets go out.
struct obj_clearbullets_fx : Object<obj_clearbullets_fx> {
    int count = 15;   // columns to come
    int spreads = 0;  // 0 both ways, 1 to the right, -1 to the left
    void create() override { alpha = 0.4; }
    void draw() override;
};
