// Fire. It flies from the stove over the screen's edge and runs along the floor, falls from above, or burns where a dish was lost.
#pragma once

#include "engine/engine.hpp"

struct obj_chefs_fire : Object<obj_chefs_fire> {
    int falling = 0;                  // 1: runs along the floor, or drops if `forcefall` is set
    double fallspeed = 3, haste = 1;  // haste: speed factor along the floor
    int side = -1;                    // -1: comes from the left, 1: from the right
    bool stationary = false, flamewhip = false;
    bool minigameinsanity = false;  // runs at once, without a warning
    bool forcefall = false;         // straight down
    bool extrafar = false;          // starts far outside of the view
    enum Jump { touched = -1, nobody, above, cleared };
    int jumpover = nobody;
    FIELDS(falling, fallspeed, side, stationary, flamewhip, jumpover)

    void create() override;
    void begin_step() override;
    void alarm0() override { destroy(); }
    void destroyed() override;
    static void collisions(Touch<obj_chefs_fire>& when);
    void touch_food(struct obj_chefs_food&);

private:
    void watch_for_jump();
    void start_running();
};
