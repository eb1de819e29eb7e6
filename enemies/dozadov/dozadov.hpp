// A dusty frog that likes dirt. When the party blows the dust away, it sometimes turns out to be a rabbit.
//
//   dozadov.cpp  its data, its words and its turn       frogs.cpp, flies.cpp, rabbits.cpp  its bullets
//   croak.cpp    the party blows away its dust
#pragma once

#include "battle/enemy.hpp"

struct DustyAnimal;  // the frog or the rabbit under the dust

struct obj_dozadov_enemy : Object<obj_dozadov_enemy, obj_monsterparent> {
    const DustyAnimal* animal;
    bool blown = false;  // the dust is off
    int blownturn = 0;   // turns since the dust came off
    FIELDS(blown, blownturn)

    obj_dozadov_enemy();
    void step() override;
    std::string line() override;
    draw::Point mouth() const override { return {x - 10, y + 60}; }
    Attack attack() override;
    std::string message() override;
    void draw() override;
    void draw_body() override;

    // --- What its ACTs start -------------------------------------------------------------------------------------------------------
    void be_checked();
    void be_croaked_on();
    void all_be_croaked_on();

    // --- During CroakOn ----------------------------------------------------------------------------------------------------------
    int blowanimtimer = 0;  // counts down from 20 after each breath; it shakes until 6 are left
    void shake();
    void dust(int puffs);
    void take_breath(double strength);  // adds mercy; if it is full, the dust is off
    bool all_clean() const { return at_least(global::enemy[myself].mercy, 100); }
    bool is_rabbit() const;
    void farewell() override;

private:
    bool settled = false;
    double shakeamt = 0, ashake = 0;
    int onoff = 0;
};

void puff_dust(const Instance& off, int puffs, double clear, double depth);
void croak_on(obj_dozadov_enemy&, bool everybody);  // ends the ACT when it is over
