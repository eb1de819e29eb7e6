// Buildings that fight back: small ones with a beam, and a mansion with missiles.
#pragma once

#include "minigames/street/actor.hpp"

struct obj_zidoduduru_laser_building : Object<obj_zidoduduru_laser_building, obj_zidoduduru_object> {
    int hp = 30;
    FIELDS(hp)

    obj_zidoduduru_laser_building();
    void step() override;
    void end_step() override;
    void draw() override;
    void struck(obj_zidoduduru_player_hitbox&);
    static void collisions(Touch<obj_zidoduduru_laser_building>& when) { when.touches<&obj_zidoduduru_laser_building::struck>(); }

private:
    enum { rises, fires, is_hurt, collapses } state = rises;
    int timer = 0, opened = 0;  // frames in this state or since its last shot; frames for which its eye has been opening
    void rise();
    void fire_on();
    void shoot() const;
    void collapse();
    Box wall() const;
};

struct obj_zidoduduru_mansion : Object<obj_zidoduduru_mansion, obj_zidoduduru_object> {
    static constexpr int hpmax = 50;
    enum Pattern { random, tracking, linear, reset_salvo, tracker_salvo, linear_tracker, all_patterns };  // by itself it uses tracking and linear_tracker

    int hp = hpmax;
    int pattern = tracking, patterntimer = 0;
    FIELDS(hp, pattern, patterntimer)

    obj_zidoduduru_mansion();
    void step() override;
    void end_step() override { depth = on_street(y - 120); }  // all figures are in front of it
    void draw() override;
    void struck(obj_zidoduduru_player_hitbox&);
    static void collisions(Touch<obj_zidoduduru_mansion>& when) { when.touches<&obj_zidoduduru_mansion::struck>(); }
    void begin_salvo();

private:
    int salvos = 0, most_salvos = 1;     // salvos in this tracking phase, and their maximum
    int next = -1, last = 4, timer = 0;  // indices of a salvo's next and last missile; frames until the next one
    int tracker = 0, way = 1;            // index of the missile that aims at Daroz; side where a line begins
    double line_y = 270;
    int safe = 0, flash = 0, fallen_for = 0, paid_out = 0;

    bool in_a_line() const { return pattern == linear || pattern == linear_tracker; }
    void fire_on();
    void launch() const;
    void choose_pattern();
    void pay_out();
};
