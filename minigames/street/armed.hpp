// Buildings that fight back: small ones with a beam, and a mansion with missiles.
#pragma once

#include "minigames/street/actor.hpp"

struct obj_zidoduduru_laser_building : Object<obj_zidoduduru_laser_building, obj_zidoduduru_object> {
    int hp = 30;
    FIELDS(hp)

    obj_zidoduduru_laser_building();
    void step() override;
    void draw() override;
    void struck(obj_zidoduduru_player_hitbox&);
    static void collisions(Touch<obj_zidoduduru_laser_building>& when) { when.touches<&obj_zidoduduru_laser_building::struck>(); }

private:
    int timer = 0, hurt = 0, falls_for = 0;  // frames
    void fire() const;
};

struct obj_zidoduduru_mansion : Object<obj_zidoduduru_mansion, obj_zidoduduru_object> {
    static constexpr int hpmax = 50;
    enum Pattern { tracking = 1, line = 5 };

    int hp = hpmax;
    int pattern = tracking, patterntimer = 0;
    FIELDS(hp, pattern, patterntimer)

    obj_zidoduduru_mansion();
    void step() override;
    void end_step() override { depth = 100000 - 10 * (y - 120); }  // everybody stands before it
    void draw() override;
    void struck(obj_zidoduduru_player_hitbox&);
    static void collisions(Touch<obj_zidoduduru_mansion>& when) { when.touches<&obj_zidoduduru_mansion::struck>(); }

private:
    int salvos = 1;  // of a tracking phase
    int next = -1, last = 4, wait = 0, way = 1;
    double line_y = 270;
    int safe = 0, flash = 0, falls_for = 0, paid_out = 0;

    void begin_salvo();
    void fire_on();
    void choose_pattern();
    void pay_out();
};
