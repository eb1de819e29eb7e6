// Walks a cell, looks about, and now and then leaps across the room: a mark on the ground tells where it will land.
#pragma once

#include "board/enemies/creature.hpp"

struct obj_board_enemy_lizard : Object<obj_board_enemy_lizard, obj_board_enemy_parent> {
    enum Kind { spits, throws_lightning, leaps_at_rova };
    enum Move { chooses, walks, looks, leaps };  // values of movecon
    bool dontmove = false;                       // true: it stays in its place and spits
    int bulletimer = 0;
    int jumpedrecentlytimer = 0;  // steps for which it can't leap
    FIELDS(dontmove, bulletimer, jumpedrecentlytimer)

    obj_board_enemy_lizard();
    void create() override;
    void destroyed() override;
    void iced() override;
    void keep_left_of(double edge);  // also where it will land

protected:
    bool skips_frame() override;
    void act() override;
    void attack() override;
    bool is_in_the_air() const override { return movecon == leaps; }
    Box field() const override;

private:
    void choose();
    void walk();
    void look_about();
    void leap();
    void take_off();
    void land();
    void throw_ring(double turned);
    void twitch();
    void face(bool to_right);
    static void hold_all();
    int lastattack = 0, dietimer = 0, hover = 0;
    double startx = 0, starty = 0, targetx = 0, targety = 0;
    bool looks_right = false;
    Ref<obj_board_marker> reticle;  // where it will land
};
