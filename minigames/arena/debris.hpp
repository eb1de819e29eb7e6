// A piece of a broken object: it falls, bounces, blinks and disappears.
#pragma once

#include "minigames/arena/figures.hpp"

struct obj_dozer_parts : Object<obj_dozer_parts, obj_arena_figure> {
    double ground = 0;  // y at which it bounces
    double h_speed = 0, v_speed = 0, personal_gravity = 0.5;
    bool immune = false;  // keeps moving when the game is over
    bool do_shadow = false;
    int flash_start = 32, endme = 64;  // frames
    FIELDS(ground, immune)

    obj_dozer_parts();
    void step() override;
    void draw() override;

private:
    int timer = 0;
};

Ref<obj_dozer_parts> throw_part(Sprite, double frame, draw::Point from, double ground, draw::Point pace, double depth);
void tumble(const Ref<obj_dozer_parts>&);  // rotates the piece, from a random angle on

// Chips of papier mache or gold that fly out of a breaking object, each from a random place within these ranges.
struct Chips {
    Sprite sprite;
    int least = 2, most = 6;
    double middle = 0, inner = 10, outer = 60;  // horizontal: the object's centre, and distances from it to both sides
    double low = 24, high = 128;                // heights above the ground
    double pace = 2, more = 10;
    bool immune = false;
};
void throw_chips(const Instance& breaks, const Chips&);
