// Rova in the kitchen: runs, jumps, catches dishes on the hat, and throws the whole stack down at once. A higher stack makes Rova slower.
#pragma once

#include "engine/engine.hpp"

struct obj_chefs_food;
struct obj_chefs_fire;

struct obj_chefs_rova : Object<obj_chefs_rova> {
    enum { on_the_ground, crouching, in_the_air };
    enum { winding_up = 1, letting_go };

    int jumping = on_the_ground, jumpwait = 0;
    double jumphspeed = 0, jump_spinspd = 0;
    std::vector<Ref<obj_chefs_food>> food;  // the stack on Rova's hat, the lowest dish first
    int throwing = 0, throwwait = 0;
    int firewait = 0, invincible = 0, stun = 0;  // frames left
    double pointsprev = 0;                       // points before this frame
    int t = 0;
    FIELDS(jumping, throwing, firewait, invincible, stun)

    void create() override;
    void step() override;
    void animation_end() override;
    void draw() override;
    static void collisions(Touch<obj_chefs_rova>& when);
    void touch_food(obj_chefs_food&);
    void touch_fire(obj_chefs_fire&);

    int stack_height() const { return static_cast<int>(food.size()); }
    double load() const;  // speed factor: 1 without dishes, less with more of them
    void add_to_stack(obj_chefs_food&);
    void burn_stack();
    void throw_food();

private:
    void stop();
    void run();
    void crouch();
    void fly();
    void land();
    void lie();
    void release();
};
