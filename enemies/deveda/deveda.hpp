// The silent knight: fifteen turns, a box that is cut in two, and not one word. Its hit points don't decide: the first blow that hurts it
// after its Zodivud ends the battle, or the party falls, and the story goes on.
//
//   deveda.cpp     its turn, and its look               rules.cpp     whom it hits, and how much it takes
//   schedule.cpp   which attack comes when              endings.cpp   both ways out
//   words.cpp      Daroz, who can't be silent; ACTs     fountain.cpp  what lies behind it
//   attacks/       a file for each attack               kept_back/    those that no turn of its own asks for
//   figure.cpp     outside of its battle                roar.cpp      ... and how it cries out there
//
// Try one:  `battle 115 attack 98` in a play, or in debug mode a digit: that turn of the phase comes again and again.
#pragma once

#include "battle/enemy.hpp"

struct KnightMove;
struct obj_writer;

struct obj_deveda_enemy : Object<obj_deveda_enemy, obj_monsterparent> {
    // --- Which attack comes: schedule.cpp ---
    int phase = 1, phaseturn = 0;  // 4: its Zodivud is coming
    int phase4turn = 0;            // 1 a last warning, 2 it gathers strength, 3 the Zodivud
    int difficulty = 0;
    int overrideAttack = -1;  // a turn of the phase, by a debug key
    bool rotatingslash3used = false, haveusedfinale = false;
    int combo_power = 1;                                        // its combination has three attacks, or two
    int first_attack = 4, second_attack = 2, third_attack = 3;  // of it: obj_knight_segment::Code

    // --- Hits: rules.cpp ---
    double damagereduction = 0.2;  // the share of a blow that it feels
    bool aoedamage = false;        // this hit strikes exactly the one that it names
    int damagecounter = 0;         // hits that the mantle drew in a row
    bool progamer = true;          // nobody has been hit yet

    enum Charge { calm, charging, fading, hidden };
    int chargeupcon = calm, chargeuptimer = 0;
    int siner2 = 0;  // frames that it has hovered
    int balloonturn = 0;
    int end_cutscene_version = 0, endcon = 0;  // endings.cpp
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

    bool speaks() const { return !speech.over(); }  // Daroz does
    bool uses(double pattern) const;
    bool weakened() const { return hp_share() <= 0.8 + tolerance; }
    void be_shouted_at(int fallen_slot);  // once
    void warn_of_stars();
    void hit_everybody();  // 40 hit points each, but nobody's last

private:
    void next_turn();
    void practise();
    void end_of_turn();
    void charge_up();
    std::string fallen_message();
    static void sober_daroz();
    void debug_keys();

    void hover();
    void draw_hurt();

    static bool everybody_down();
    void begin_ending();
    void end_standing();
    void fall();
    void hand_over();

    Sequence speech;
    const KnightMove* move = nullptr;
    double move_frames = 0;
    bool is_first_frame = true;
    bool turn_ended = false;  // what comes next has been told
    bool has_been_shouted = false;
    Ref<obj_writer> shouted;  // what is heard just now
    std::array<bool, 3> told_fallen{};
    int checkcount = 0, holdbreathcount = 0, ractcount = 0;
    int aetimer = 0;
    bool stronghurtanim = false;
    int endtimer = 0;
};
