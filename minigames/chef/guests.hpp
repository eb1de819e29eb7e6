// The guests: televisions that walk past below the stage. They eat the dishes that fall on them, and pay for them.
#pragma once

#include "engine/engine.hpp"

struct obj_chefs_customer : Object<obj_chefs_customer> {
    int foods_needed = 1, foods = 0;  // dishes
    double foodscore = 0;             // points for them
    bool eating = false, leaving = false;
    bool special = false;  // pays a lot, and runs back and forth
    int movetype = 0;      // 0: walks, 1: swings
    double t = 0, f = 0.04, a = 160;
    int side = 1, moves = 4;  // direction of running, and how often it still turns
    double movespeed = 6;
    bool darud = false;  // the host himself
    int spriteset = 0;   // 1 and 2 are special
    FIELDS(foods_needed, foods, foodscore, eating, leaving, special, movetype, side, moves, movespeed, darud, spriteset)

    struct Pictures {
        Sprite walks, eats, leaves;
    };
    const Pictures& pictures() const;

    void create() override;
    void alarm0() override;  // the meal is over
    void step() override;
    void draw() override;
    void go_down(double speed);

private:
    int colour_of_set = chance::whole(0, 2);
    bool has_entered = false;
    void swing();
    void walk();
    void run_about();
    void pay();
};
