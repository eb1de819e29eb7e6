// The party's members, their values and their possessions. save/layout.cpp lists what is saved.
#pragma once

#include <array>
#include <string>

#include "engine/object.hpp"

// Character ids, the index of every PerCharacter array below.
namespace who {
enum { nobody, rova, daroz, duzazi, zideza, dazaze, ravorezodo, count = 20 };
}

namespace global {

template <class T>
using PerCharacter = std::array<T, who::count>;

extern std::array<int, 3> party;  // character ids in walking order; 0 is an empty place

extern PerCharacter<double> hp, maxhp, at, df, mag, guts;
extern PerCharacter<int> charweapon, chararmor1, chararmor2, weaponstyle;
extern PerCharacter<std::string> charname;
extern PerCharacter<std::array<int, 12>> spell;

// What the equipment adds: slot 0 the weapon, 1 and 2 the armours, 3 spare.
using Bonus = PerCharacter<std::array<double, 4>>;
extern Bonus itemat, itemdf, itemmag, itembolts, itemgrazeamt, itemgrazesize, itemboltspeed, itemspecial, itemelement, itemelementamount;

extern std::array<int, 13> item;  // twelve; saves have room for another
extern std::array<int, 13> keyitem;
extern std::array<int, 49> weapon, armor;
extern std::array<int, 72> pocketitem;  // storage; flag_storage_size says how much of it may be used

extern double gold, xp, lv;
extern double tension, maxtension, inv, invc, boltspeed, grazeamt, grazesize;
extern std::array<double, 3> battledf;  // by party slot, with the equipment; set when a room or a battle begins
extern double heartx, hearty;           // where the soul is on the screen

// Separate values for the light world.
extern std::string truename, townname, lcharname;
extern std::array<std::string, 7> othername;
extern int lweapon, larmor;
extern double lxp, llv, lgold, lhp, lmaxhp, lat, ldf, lwstrength, ladef;
extern std::array<int, 9> litem, phone;

}  // namespace global

double defence_of(int character);  // including the equipment
void scr_initialize_charnames();   // in the current language
int scr_findchar(int character);   // its place in the party, or -1
bool scr_havechar(int character);
