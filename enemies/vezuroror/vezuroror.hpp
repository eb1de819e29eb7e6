// A jazz player out of shadow, with a hat and socks that nobody should see. Doesn't talk; plays.
//
//   vezuroror.cpp  who it is, and what it plays          saxophone.cpp, tommy_gun.cpp  its bullets
//   boogie.cpp     Rova dances past bullets              sharpshoot.cpp  the party shoots at hats and socks
//   hearts.cpp     what it shoots with
#pragma once

#include "battle/enemy.hpp"

struct obj_shadowman_enemy : Object<obj_shadowman_enemy, obj_monsterparent> {
    bool bunny = false;  // what it is without its hat
    FIELDS(bunny)

    obj_shadowman_enemy();
    void step() override;
    Attack attack() override;
    void attack_begins(Ref<obj_dbulletcontroller>) override;
    std::string message() override;
    void left() override;
    Sprite holds() const override;

    // --- What its ACTs start
    void daroz_dances();
    void duzazi_dances();
    void boogie();      // boogie.cpp
    void sharpshoot();  // sharpshoot.cpp
    void show_its_values();

    void play_along();  // while somebody dances
    void lose_hat();
    void wear(Sprite idle, Sprite spared);
    void wear_as_always();

private:
    static bool several_saxophones();
    void dance(std::string_view who, Sprite dance);
    int talks = 0;
    bool censored = false;
};
