// Spells: what the menus tell of them. What they do is the battle's.
#pragma once

#include <array>

#include "core/language.hpp"

namespace spell {
enum { brash_sword = 1, heal_prayer, pacify, zivo_redivi, red_buster, dual_heal, act, sleep_mist, ice_shock, frost_fall, ultra_heal };
}

enum class SpellTarget { nobody, member, enemy };  // who is asked for

namespace global {
extern std::array<int, 12> spellusable;  // by number: 1 when it can be cast outside of a battle, too. This chapter has none
}

struct Spell {
    int id = 0;
    Text name{" ", ""};
    Text menu_name{" ", ""};  // in the battle's menu, with a few words beside it
    Text effect{" ", ""};
    Text about{" ", ""};
    SpellTarget target = SpellTarget::member;
    double cost = -1;     // of global::tension
    bool usable() const;  // here and now, outside of a battle
};

void scr_spell_overworld(int id);          // on whoever is picked in the field menu
void scr_spellget(int character, int id);  // learns it, if there is room and it doesn't know it yet
Spell scr_spellinfo(int id);               // with what it costs now; an empty row for what doesn't exist
