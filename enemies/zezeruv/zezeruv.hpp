// A crooked gambler. All bets are on its dice.
//
//   zezeruv.cpp  who it is, and the wagers      dice.cpp  the dice of all who are there      doodles.cpp  what Daroz draws when she is bored
#pragma once

#include "battle/enemy.hpp"

struct obj_zezeruv_enemy : Object<obj_zezeruv_enemy, obj_monsterparent> {
    bool bet = false;    // a touched green four is worth something to it
    bool cheat = false;  // there are only fours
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
    void somebody_speaks() const override;
    void left() override;
    void draw_body() override;

    // --- What its ACTs start
    void show_its_values();
    void take_bet();
    Sequence cheat_on_dice();
    Sequence bribe();
    void be_shaken();
    void hear_oath();

private:
    Sequence first_bribe();
    Sequence throw_dice();
    void doodle();

    std::string instead;  // what it says because of the others
    int cheatcount = 0;
    bool rovamarker = false, duzazimarker = false;
    Sequence throwing;
    double throw_frame = 0;
};

void scr_draw_doodle(std::string_view hero);  // for as long as the battle lasts, or its hero stands
