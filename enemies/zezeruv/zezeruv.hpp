// Zezeruv: a crooked gambler with dice.
//
//   zezeruv.cpp  its data, its turn, the wagers      dice.cpp  the dice      doodles.cpp  Daroz's drawings on other heroes
#pragma once

#include "battle/enemy.hpp"

struct obj_zezeruv_enemy : Object<obj_zezeruv_enemy, obj_monsterparent> {
    bool bet = false;    // true: a touched green four gives mercy
    bool cheat = false;  // true: the dice only have fours
    bool sharpshootballoon = false;
    FIELDS(bet, cheat)

    obj_zezeruv_enemy();
    void step() override;
    std::string line() override;
    draw::Point mouth() const override { return {x - 10, global::enemy[myself].y - 10}; }
    void was_shot_at() override { sharpshootballoon = true; }
    Attack attack() override;
    void attack_begins(Ref<obj_dbulletcontroller>) override;
    std::string message() override;
    bool agrees_to(int hero, int row) const override;
    void set_speaker() const override;
    void left() override;
    void draw_body() override;

    // --- What its ACTs start
    void set_value_icons();
    void take_bet();
    Sequence cheat_on_dice();
    Sequence bribe();
    void be_shaken();
    void hear_oath();

private:
    Sequence first_bribe();
    Sequence throw_dice();
    void doodle();

    std::string next_line;  // replaces its next line
    int cheatcount = 0;
    bool rovamarker = false, duzazimarker = false;
    Sequence throwing;
    double throw_frame = 0;
};

void scr_draw_doodle(std::string_view hero);  // Daroz draws on the hero. The drawing lasts until the battle is over or the hero has fallen
