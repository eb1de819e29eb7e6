// Rova in the kitchen: runs, jumps, catches on the hat, and throws it all down at once. The higher the stack, the slower the steps.
#pragma once

#include "engine/engine.hpp"

struct obj_chefs_food;
struct obj_chefs_fire;

struct obj_chefs_rova : Object<obj_chefs_rova> {
    enum { on_the_ground, crouching, in_the_air };
    enum { winding_up = 1, letting_go };

    int jumping = on_the_ground, jumpwait = 0;
    double jumphspeed = 0, jump_spinspd = 0;
    std::vector<Ref<obj_chefs_food>> food;  // on his hat, the lowest first
    int throwing = 0, throwwait = 0;
    int firewait = 0, invincible = 0, stun = 0;  // frames left
    double pointsprev = 0;                       // before this frame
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
    double load() const;  // 1 with nothing on his hat, less and less with more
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
