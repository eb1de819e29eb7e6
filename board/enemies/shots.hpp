// Shots of the night's enemies. A shot moves in every third frame, hurts from its fifth frame on (a spear at once), and is destroyed when the screen
// is left.
//
//     make<obj_board_enemy_pellet>(x + 16, y + 16);          aimed at Rova by itself
//     throw_spear(x + 42, y + 16, 0, 20);                    to the right, 20 pixels per move
#pragma once

#include "board/hazard.hpp"

struct obj_board_enemy_shot : Object<obj_board_enemy_shot, obj_board_hazard> {
    int timer = 0, updatetimer = 0;
    int live_from = 5, lifetime = 120;  // frames
    double spd = 8;                     // pixels per move
    FIELDS(timer, live_from, lifetime, spd)

    obj_board_enemy_shot();
    void step() override;
    void screen_shown() override { active = true; }
    void screen_left() override { destroy(); }
    void party_stands_up() override { destroy(); }
    void iced() override;

protected:
    virtual void move();
    void aim_at_rova();
};

struct obj_board_enemy_fire : Object<obj_board_enemy_fire, obj_board_enemy_shot> {
    obj_board_enemy_fire();
    void create() override;
};

void draw_small_shot(const Instance&, int drawn, bool is_spent = false);  // glows, with a rim that glows the other way round

struct obj_board_enemy_pellet : Object<obj_board_enemy_pellet, obj_board_enemy_shot> {
    obj_board_enemy_pellet();
    void create() override { aim_at_rova(); }
    void draw() override;

private:
    int drawn = 0;
};

// Follows Rova until he bursts it.
struct obj_board_enemy_bubble : Object<obj_board_enemy_bubble, obj_board_enemy_shot> {
    obj_board_enemy_bubble();
    void struck(int swordlv) override;

protected:
    void move() override;
};

struct obj_board_enemy_spear : Object<obj_board_enemy_spear, obj_board_enemy_shot> {
    double acc = 0;  // pixels that each move gets longer
    FIELDS(acc)

    obj_board_enemy_spear();
    void create() override;

protected:
    void move() override;
};
Ref<obj_board_enemy_spear> throw_spear(double x, double y, double direction, double spd);

// Flies away from its start, straight or in a spiral.
struct obj_board_enemy_note : Object<obj_board_enemy_note, obj_board_enemy_shot> {
    double len = 20, len_speed = 5;     // pixels from the start, and how many more per move
    double place = 0, place_speed = 0;  // degrees
    FIELDS(len, len_speed, place, place_speed)

    obj_board_enemy_note();
    void step() override;

protected:
    void move() override;
};
