// Frogs and the flies that they eat.
#pragma once

#include "battle/bullets/bullets.hpp"

struct obj_dozadov_battle_frog : Object<obj_dozadov_battle_frog, obj_collidebullet> {
    int wait_time = 60;  // frames between two hops
    FIELDS(wait_time)

    obj_dozadov_battle_frog();
    void step() override;
    void alarm0() override;
    void face(int way) { xscale = way; }

private:
    void stand_still();
    void cling(double at_x, int way);
    void hop();
    double hop_trajectory() const;

    bool crouches = false, canjump = true;
    bool attached = false;  // to a wall or the ceiling
    int timer = 0;
    int patience = 0, stickiness = 0;  // on the ceiling: frames until it drops; frames in which it ignores the soul below
};

struct obj_dozadov_battle_fly : Object<obj_dozadov_battle_fly, obj_collidebullet> {
    obj_dozadov_battle_fly();
    void create() override;
    void alarm0() override;
    void step() override;
    void be_eaten(obj_dozadov_battle_frog&);
    static void collisions(Touch<obj_dozadov_battle_fly>& when) { when.touches<&obj_dozadov_battle_fly::be_eaten>(); }

private:
    int sin_timer;
};
