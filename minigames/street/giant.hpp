// Giant Daroz in the long street. Unlike in the arena, she walks without a rope.
//
//   confirm               hits with her tail; in a dash: slides into enemies; with up held: grabs a vezuroror, and throws him
//   cancel, held          she dashes
#pragma once

#include "core/autoplay.hpp"
#include "minigames/street/actor.hpp"

struct obj_zidoduduru_vezuroror;

struct obj_zidoduduru : Object<obj_zidoduduru, obj_zidoduduru_object>, KeyHints {
    enum Action { walks, swings, slides, holds, rises, drops, is_hurt };
    static constexpr double most_health = 1000;

    int action = walks;
    double health_count = most_health, health_count_prev = most_health;  // now; and what the display still shows in red
    double zidoduduru_score = 0;
    int smallbuildingsdestroyed = 0;  // since the last diamond
    int hitstun = 0;                  // frames for which she halts after hitting something in a slide
    FIELDS(action, health_count, zidoduduru_score, smallbuildingsdestroyed)

    obj_zidoduduru();
    void step() override;
    void end_step() override;
    void draw() override;
    std::string hold() const override;
    std::string press() const override;

    int facing() const { return xscale > 0 ? 1 : -1; }
    bool is_throwing() const { return action == rises || action == drops; }  // she is in the air with a grabbed enemy
    void be_hit(obj_zidoduduru_enemy_hitbox&);
    static void collisions(Touch<obj_zidoduduru>& when) { when.touches<&obj_zidoduduru::be_hit>(); }

private:
    static constexpr int full_dash = 4;  // frame in which a dash reaches its full speed

    int timer = 0;          // frames since `action` has changed
    int invincible = 0;     // frames
    int red_bar_delay = 0;  // frames until the red bar follows
    double px = 0, py = 0;
    bool keeps_moving = false;   // whatever keys are held
    int dash = 0, dash_way = 0;  // frames of it, up to `dashes`
    int wants_dash = 0;          // frames for which the key is remembered
    bool has_let_go = true;      // the dash key was released after the last slide
    Ref<obj_zidoduduru_vezuroror> grabbed;

    void begin(Action, Sprite);
    void stand_up();
    void land();
    void walk();
    void run(int across);
    void raise_dust() const;
    void move();
    void attack();
    void swing();
    void slide();
    void suplex();
    void fly_up();
    void strike(int duration, bool sliding) const;
};
