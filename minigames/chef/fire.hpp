// Fire: from the stove over the edge of the screen and along the floor, from above, or where a dish was lost.
#pragma once

#include "engine/engine.hpp"

struct obj_chefs_fire : Object<obj_chefs_fire> {
    int falling = 0;                  // 1: it runs along the floor
    double fallspeed = 3, haste = 1;  // times as fast along the floor
    int side = -1;                    // it comes from the left, 1: from the right
    bool stationary = false, flamewhip = false;
    bool minigameinsanity = false;  // runs at once, without a warning
    bool forcefall = false;         // straight down
    bool extrafar = false;          // from far outside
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
