// The spawners of food, fire and guests. In the full game, their intervals get shorter as the time runs out.
#pragma once

#include "engine/engine.hpp"

struct obj_chefs_spawner : Object<obj_chefs_spawner> {
    enum { food, fire };
    int mode = food;
    int freq = 45;  // frames between two launches in the short games
    int side = 0;   // where each fire comes from: -1 left, 1 right, 0 random
    bool firedie = false, no_fire = false;
    FIELDS(mode, freq, side, firedie, no_fire)

    void create() override { alarm[0] = chance::whole(30, 60); }
    void alarm0() override;

private:
    void puff();
};

struct obj_chefs_customer_spawner : Object<obj_chefs_customer_spawner> {
    int special_timer = 92;  // the next special guest comes when fewer seconds than this are left
    FIELDS(special_timer)

    void create() override { alarm[0] = 60; }
    void alarm0() override;
    void step() override;
};
