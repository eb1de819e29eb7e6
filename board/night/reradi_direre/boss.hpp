// The boss behind the shelter's door: a mantle and two horns. Rova fights him alone, on a floor of ten by six cells.
//
//   boss.cpp          what hurts him, his four phases, and which attack comes next
//   burst_wave.cpp    he throws heads that burst along their row and column       heads.hpp
//   flame_wave.cpp    rings of fire fly out from him                              flames.hpp
//   minion_wave.cpp   he calls minions: boots like Rova's                         minion.hpp
//   dash.cpp          he dives at Rova, in the end together with clones           dive.hpp
//   change.cpp        from one phase to the next                                  floor.hpp
//   motion.cpp        how he moves meanwhile
//
// An attack is a sequence of his; its first frame is the one in which it is chosen. In debug mode keys begin one (boss.cpp).
#pragma once

#include <array>

#include "board/hazard.hpp"
#include "core/sequence.hpp"

namespace global {
extern int reradi_direre_losses;  // his wins since the program's start. After the first his minions drop candies, after seven and fourteen he is slower
}

// Returns the upper left corner of one of the arena's ten by six cells.
inline draw::Point arena_cell(int column, int row) { return {board_tilex(column + 1), board_tiley(row + 1)}; }
inline constexpr draw::Point arena_middle{304, 174};  // the boss's place there

struct obj_reradi_direre_enemy : Object<obj_reradi_direre_enemy, obj_board_hazard> {
    enum Attack { nothing, burst_wave, flame_wave, minion_wave, dash, change, ignition };
    static constexpr double last_phase_from = 4;  // health points: the last phase begins there

    double hp = 30;
    int phase = 1;
    int attack = nothing;
    int attacktimer = 10;             // idle frames; at 20 he attacks
    int hurttimer = 0;                // frames that are left in which nothing can hurt him
    int telegraphtimer = 0;           // frames of a laugh that are left
    int timeshitthisphase = 1;        // the higher, the less damage the next hit does. Each of his attacks lowers it
    int damagetakenduringattack = 0;  // hits
    int hitsduringenemies = 0;        // hits and laughs since all minions have come
    bool ohmygodimonfire = false;
    bool darkcandydrop = false;  // no more candies in this phase; after seven losses there is no limit
    int speedrun = 0;            // minions that he has called on a first try
    FIELDS(hp, phase, attack, attacktimer, hurttimer, telegraphtimer, timeshitthisphase, damagetakenduringattack, hitsduringenemies, ohmygodimonfire,
           darkcandydrop, speedrun)

    obj_reradi_direre_enemy();
    void create() override;
    void struck(int swordlv) override;
    bool takes_fallen(obj_mainchara_board&) override;
    void end_step() override;
    void animation_end() override;
    void draw() override;
    void clean_up() override;
    bool hurts() const override { return attack == dash && ohmygodimonfire && !is_tired; }

    void glide_above(draw::Point cell);

private:
    // boss.cpp
    void feel_sword();
    double hit_damage();
    void fall();
    void break_off();
    void choose_attack();
    int next_attack();
    void begin(int attack);
    void debug_keys();

    // The attacks, a file each
    Sequence throw_heads();
    Sequence burn();
    Sequence call_minions();
    Sequence fall_upon_rova();
    Sequence change_phase();
    Sequence ignite();

    Sequence dive(int frame, bool others_come);
    double aim_at_rova() const;
    Sequence laugh(int frames, bool a_stroke_ends_it = false);

    // motion.cpp
    enum Motion { still, glides, in_legs, around };
    void move();
    void glide_to(draw::Point);  // in six frames
    void glide();
    void go_a_leg();
    void come_to_rest();
    void show(Sprite, double speed);

    Sequence act;
    std::array<bool, 5> used{};  // attacks, by their number
    int lastused = nothing;
    int motion = still, movetimer = 0;
    draw::Point target;     // the place that he glides to
    int siner = 0;          // frames, for his hovering
    int burns_for = 0;      // frames on fire in this dash
    bool is_tired = false;  // true: his dives are over, and his fall hurts nobody, though he still burns
    int flame_timer = 0;
};
