// The animations of spells. Some of them do the damage when they arrive.
#pragma once

#include "engine/engine.hpp"

struct obj_monsterparent;

struct Blow {
    int caster;  // party slot
    int enemy;   // slot; -1: all of them
    double damage;
};

void make_buster(const Blow&, bool red);
void make_ice(const Blow&);
void make_frostfall(const Blow&);
void make_pacify(Ref<obj_monsterparent>, bool works, Colour flash = colour::blue);
void make_mist(int enemy, int delay);  // pacifies the enemy if it is tired
void make_heal_sparkle(Ref<> hero, Colour);
