// A slash through the whole box. A line shows its place for a second. Then it cuts the box and hurts a soul that is on the line.
#pragma once

#include "enemies/deveda/attacks/slash.hpp"
#include "enemies/deveda/attacks/split_box.hpp"

struct obj_hollowknave_boxsplitter_attack;

struct obj_hollowknave_splitslash : Object<obj_hollowknave_splitslash, obj_collidebullet> {
    static constexpr int strikes_at = 30, strikes_for = 4;  // frames
    Cut cut;
    int number = 1;  // its number in this turn, from 1
    int timer = 0;
    Ref<obj_hollowknave_boxsplitter_attack> attacker;
    FIELDS(timer)

    obj_hollowknave_splitslash();
    void step() override;
    void end_step() override { soul.hold(); }
    void draw() override;
    void hits() override;
    void animation_end() override;
    void clean_up() override { soul.let_go(); }
    bool hurts() const override { return timer < strikes_at + strikes_for; }
    bool goes_straight_on() const override { return false; }
    std::vector<Box> will_hurt(int frames) const override;

    double warned() const { return std::min(1.0, timer / static_cast<double>(strikes_at)); }
    double line_angle() const;  // the line still rotates into place

private:
    void aim();
    void strike();
    void throw_sparks() const;
    double flip = 1;
    SlicedSoul soul;
    int damage_at = -1;
};

// The knight during the attack. It makes a slash every `spawn_speed` frames, and ends the turn once the box is whole again.
struct obj_hollowknave_boxsplitter_attack : Object<obj_hollowknave_boxsplitter_attack, obj_knight_figure> {
    int difficulty = 0;
    int local_turntimer = 330, timer = 200;
    int spawn_speed = 40;  // frames between two slashes
    int slash_count = 0;
    FIELDS(difficulty, local_turntimer, timer, spawn_speed, slash_count)

    void begin(int difficulty);
    void step() override;
    void draw() override;
    void swing();
    void soul_was_hit() { timer -= 5, local_turntimer += 5; }
    void light_up(const obj_hollowknave_splitslash&);

private:
    void slash();
    void go_home();
    bool all_vertical = false;  // for the lowest difficulty, which has one direction only
    bool diagonal = false;
    int swing_timer = 5, echo_timer = 0;
    draw::Surface glitter;
};
