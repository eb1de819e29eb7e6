// The kitchen with Rova alone: fire falls for 22 seconds, and the game can't be won or lost.
//
//     const Ref<obj_ch3_b4_chef_controller> game = make<obj_ch3_b4_chef_controller>();
//     make<obj_ch3_b4_chef_rova>(320, 280);
//     game->start_game();              until game->gameover
#pragma once

#include "engine/engine.hpp"

struct obj_ch3_b4_chef_controller : Object<obj_ch3_b4_chef_controller> {
    static constexpr int timer_max = 22;  // seconds
    int timer = timer_max;
    bool gamestart = false, gameover = false;
    FIELDS(timer, gamestart, gameover)

    void start_game();
    void alarm0() override;  // a second has passed
};

struct obj_ch3_b4_chef_fire;

// Rova runs and jumps as in the real game.
struct obj_ch3_b4_chef_rova : Object<obj_ch3_b4_chef_rova> {
    int stun = 0, invincible = 0;  // frames left
    FIELDS(stun, invincible)

    void create() override;
    void step() override;
    void touch_fire(obj_ch3_b4_chef_fire&);
    static void collisions(Touch<obj_ch3_b4_chef_rova>& when);

private:
    bool flies = false;
    int crouch_timer = 0;  // frames before a jump
    void run();
    void jump();
    void lie();
};
