// Additional objects, which the story's shootouts don't use. debug/rooms/shootout.cpp shows them all.
#pragma once

#include "minigames/shootout/train.hpp"

struct obj_shootout_window;

struct obj_shootout_fire : Object<obj_shootout_fire, obj_shootout_hazard> {
    obj_shootout_fire();
    void step() override;
};

// A heart that bursts on the ground or on the horse.
struct obj_shootout_heart : Object<obj_shootout_heart> {
    bool destroy_next = false;
    obj_shootout_heart();
    void step() override;
    void outside_view() override { destroy(); }

private:
    void burst();
};

// A line of hearts that fades out quickly.
struct obj_shootout_line : Object<obj_shootout_line> {
    double tx = 0, ty = 0;
    int duration = 6, timer = 0;  // frames
    FIELDS(tx, ty, duration, timer)
    void step() override;
    void draw() override;
};

struct obj_shootout_dog_item : Object<obj_shootout_dog_item> {
    double rotspd = -10, fadespd = 0.05;  // per frame
    FIELDS(rotspd, fadespd)
    obj_shootout_dog_item();
    void step() override;
};

// Marks where the shots from a window hit the ground.
struct obj_shootout_bullet_line : Object<obj_shootout_bullet_line> {
    Ref<obj_shootout_window> parent;
    double shock_scale = 1;
    int bullet_delay = 4;  // frames
    FIELDS(shock_scale, bullet_delay)
    void step() override;
    void draw() override;
};

// Fires at the party from its position, and is destroyed at once.
struct obj_shootout_bullet : Object<obj_shootout_bullet> {
    void create() override;
    void draw() override {}
};
