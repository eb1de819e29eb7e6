// A dish. It flies up from the stove, falls, is caught, thrown and eaten. If it isn't caught, it burns.
#pragma once

#include "engine/engine.hpp"

struct obj_chefs_customer;
struct obj_chefs_stackbox;

struct obj_chefs_food : Object<obj_chefs_food> {
    bool falling = false, caught = false, thrown = false, on_fire = false;
    double fallspeed = 3;
    Ref<obj_chefs_stackbox> fixate;  // the thrown stack that it falls with
    double fixate_y = 0;
    int img = chance::whole(0, 3);  // frame of its flames
    int eaten = 0;                  // 1 by a guest, 2 by a special one
    bool firedie = true;            // leaves a fire where it is lost
    FIELDS(falling, caught, thrown, on_fire, firedie)

    void create() override;
    void begin_step() override;
    void draw() override;
    void destroyed() override;
    static void collisions(Touch<obj_chefs_food>& when);
    void touch_food(obj_chefs_food& other);

private:
    void lose();
    void turn_round();
};

// A thrown stack, as an invisible box. On a guest, it is eaten dish by dish from the top.
struct obj_chefs_stackbox : Object<obj_chefs_stackbox> {
    static constexpr double fall_speed = 20;

    std::vector<Ref<obj_chefs_food>> food;
    Ref<obj_chefs_customer> target;
    int ticks = 0;  // bites
    FIELDS(ticks)

    void create() override;
    void alarm1() override;  // a bite
    void step() override;
    static void collisions(Touch<obj_chefs_stackbox>& when);
    void land_on(obj_chefs_customer&);

private:
    void feed(obj_chefs_customer&);
};
