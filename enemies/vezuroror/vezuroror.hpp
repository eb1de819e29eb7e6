// Vezuroror: a jazz player made of shadow, with a hat and socks. It doesn't talk.
//
//   vezuroror.cpp  its data and its turn                 saxophone.cpp, tommy_gun.cpp  its bullets
//   boogie.cpp     Rova dances past bullets              sharpshoot.cpp  the party shoots at hats and socks
//   hearts.cpp     the party's sight and hearts
#pragma once

#include "battle/enemy.hpp"

struct obj_shadowman_enemy : Object<obj_shadowman_enemy, obj_monsterparent> {
    bool bunny = false;  // true: it has lost its hat and looks like a bunny
    FIELDS(bunny)

    obj_shadowman_enemy();
    void step() override;
    Attack attack() override;
    void attack_begins(Ref<obj_dbulletcontroller>) override;
    std::string message() override;
    void left() override;
    void draw_body() override;
    Sprite held_thing() const override;

    // --- What its ACTs start
    void daroz_dances();
    void duzazi_dances();
    void boogie();      // boogie.cpp
    void sharpshoot();  // sharpshoot.cpp
    void set_value_icons();

    void play_along();  // plays the saxophone while a hero dances
    void lose_hat();
    void wear(Sprite idle, Sprite spared);
    void wear_as_always();

private:
    static bool several_saxophones();
    void dance(std::string_view who, Sprite dance);
    int talks = 0;
    bool censored = false;
};
