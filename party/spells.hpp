// Names, texts and prices of spells. Their effects are in battle/heroes/casting.cpp.
#pragma once

#include <array>

#include "core/language.hpp"

namespace spell {
enum { brash_sword = 1, heal_prayer, pacify, zivo_redivi, red_buster, dual_heal, act, sleep_mist, ice_shock, frost_fall, ultra_heal };
}

enum class SpellTarget { nobody, member, enemy };  // the target that the player has to choose

namespace global {
extern std::array<int, 12> spellusable;  // by spell number; 1: it can be cast outside of battles, too. This chapter has none
}

struct Spell {
    int id = 0;
    Text name{" ", ""};
    Text menu_name{" ", ""};  // name in the battle's menu, which shows `effect` beside it
    Text effect{" ", ""};
    Text about{" ", ""};
    SpellTarget target = SpellTarget::member;
    double cost = -1;     // in units of global::tension: 250 are 100% TP
    bool usable() const;  // true if it can be cast now, outside of a battle
};

void scr_spell_overworld(int id);          // casts it on the member that is selected in the field menu
void scr_spellget(int character, int id);  // teaches the spell, if there is room and the character doesn't know it yet
Spell scr_spellinfo(int id);               // with its current price; an empty row if the id doesn't exist
