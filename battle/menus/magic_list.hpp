// The list behind the MAGIC button: first the member's ACTs, then its spells.
#pragma once

#include "battle/monsters.hpp"

struct Power {
    enum { nothing = 0, act = -1 };
    int spell = nothing;
    std::string name{}, about{};
    double cost = 0;
};
inline constexpr int list_rows = 12;  // of the MAGIC and ITEM lists

namespace global {
extern PerSlot<int> battleactcount;  // rows reserved for ACTs, even after one of them closes; an enemy may reset it to 0
}
void scr_spellmenu_setup();  // called by the menu when it opens
const Power& power(int slot, int row);
