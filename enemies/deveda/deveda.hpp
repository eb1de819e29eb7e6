// The silent knight's battle. It doesn't end at 0 hit points, but with the first blow that hurts the knight after its Zodivud. If all heroes fall, the
// story goes on. But if any slot has already saved an outcome of this battle, the game is over.
//
//   deveda.cpp     its turn, and its look              rules.cpp     its targets, and damage to both sides
//   schedule.cpp   the order of its attacks            endings.cpp   both endings
//   words.cpp      speech, the panel's texts, ACTs     fountain.cpp  the background
//   attacks/       the attacks                         kept_back/    attacks that no regular turn uses
//   figure.cpp     the knight outside of its battle    roar.cpp      its roar outside of its battle
//
// To try an attack, write `battle 115 attack 98` in a play. In debug mode, a digit from 1 to 9 repeats the phase's turn of this number.
#pragma once

#include "battle/enemy.hpp"

struct KnightMove;
struct obj_writer;

struct obj_deveda_enemy : Object<obj_deveda_enemy, obj_monsterparent> {
    // --- The next attack: schedule.cpp ---
    static constexpr int zodivud_phase = 4;
    int phase = 1, phaseturn = 0;
    enum { last_attack = 1, gathering_strength, zodivud_turn };
    int phase4turn = 0;  // 0: phase 4 has no turn yet
    int difficulty = 0;
    int overrideAttack = -1;  // the turn of the phase that a debug key repeats; -1: none
    bool rotatingslash3used = false, haveusedfinale = false;
    int combo_power = 1;                                        // 0: the combination has two attacks, otherwise three
    int first_attack = 4, second_attack = 2, third_attack = 3;  // the combination's attacks: obj_knight_segment::Code

    // --- Hits: rules.cpp ---
    double damagereduction = 0.2;  // share of a blow's damage that it takes
    bool aoedamage = false;        // true: the hit isn't redirected to another hero
    int damagecounter = 0;         // hits in a row that went to the mantle's wearer
    bool progamer = true;          // true: no hero has been hit yet, except by knight::cut_down()

    enum Charge { calm, charging, fading, hidden };
    int chargeupcon = calm, chargeuptimer = 0;
    int siner2 = 0;  // frames that it has hovered
    int balloonturn = 0;
    enum Ending { no_ending, begun, handed_over };  // endings.cpp
    int end_cutscene_version = 0, endcon = no_ending;
    FIELDS(phase, phaseturn, phase4turn, difficulty, overrideAttack, rotatingslash3used, haveusedfinale, combo_power, first_attack, second_attack, third_attack,
           damagereduction, damagecounter, progamer, chargeupcon, balloonturn, end_cutscene_version, endcon)

    obj_deveda_enemy();
    void create() override;
    void step() override;
    void draw() override;
    void clean_up() override;

    std::string line() override;
    Attack attack() override;
    void attack_begins(Ref<obj_dbulletcontroller>) override;
    std::string message() override;
    bool hides_hp() const override { return true; }

    void be_analyzed();  // ACTs
    void hold_breath();
    void hear_daroz();
    void hear_duzazi();

    bool speaks() const { return !speech.over(); }  // true: Daroz is speaking
    bool uses(double pattern) const;
    bool weakened() const { return hp_share() <= 0.8 + tolerance; }
    void warn_party(int fallen_slot);  // another hero shouts a warning, once
    void warn_of_stars();
    void hit_all_heroes();  // costs each standing hero 40 hit points; a hero with 2 to 40 of them keeps one

private:
    void next_turn();
    void choose_single_attack();
    void end_of_turn();
    void charge_up();
    std::string fallen_message();
    static void set_grim_poses();
    void debug_keys();

    void hover();
    void draw_hurt();

    static bool all_heroes_are_down();
    void begin_ending();
    void end_after_last_blow();
    void end_after_defeat();
    void hand_over();

    Sequence speech;
    const KnightMove* move = nullptr;
    double move_frames = 0;
    bool is_first_frame = true;
    bool turn_ended = false;  // the next phase and the panel's words have been chosen
    bool party_was_warned = false;
    Ref<obj_writer> shouted;  // the shout that is on the screen
    std::array<bool, 3> told_fallen{};
    int checkcount = 0, holdbreathcount = 0, ractcount = 0;
    int aetimer = 0;
    bool stronghurtanim = false;
    int endtimer = 0;
};
