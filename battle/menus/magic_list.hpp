// What the MAGIC button offers: first what a member can do with the enemies, then its spells.
#pragma once

#include "battle/monsters.hpp"

struct Power {
    enum { nothing = 0, act = -1 };
    int spell = nothing;
    std::string name{}, about{};
    double cost = 0;
};
inline constexpr int powers = 12;  // as many as the list can show

namespace global {
extern PerSlot<int> battleactcount;  // rows that ACTs keep, also when one of them closes; an enemy may set it back to 0
}
void scr_spellmenu_setup();  // by the menu itself, when it opens
const Power& power(int slot, int row);
