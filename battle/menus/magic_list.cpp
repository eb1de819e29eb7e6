/*
 * Fills one table per battle slot with a member's ACTs and spells, and hands its rows out by
 * index. The builder empties and refills the tables in place, so a reference from power shows the
 * new contents after a rebuild. ACTs keep their own row number there, which the menu reuses to
 * find the ACT again.
 */
#include "battle/menus/magic_list.hpp"

#include "battle/rules.hpp"
#include "party/party.hpp"
#include "party/spells.hpp"

namespace global {
PerSlot<int> battleactcount{};
}

static PerSlot<std::array<Power, act_rows + list_rows>> lists;

// True if the enemies are of several types. An ACT is chosen before its target, so the list can't show one enemy's name for it.
static bool mixed(int first) {
    return std::ranges::any_of(slots, [first](int enemy) { return in_fight(enemy) && global::enemy[enemy].type != global::enemy[first].type; });
}

static std::string kind_of_act(int who) {
    for (const obj_battlerules& rules : each<obj_battlerules>())
        if (const std::string name = rules.partners_act()(); !name.empty()) return name;
    return standard_names[who - who::daroz]();
}

void scr_spellmenu_setup() {
    const int first = std::max(0, first_enemy());
    const bool only_kinds = mixed(first);
    for (const int slot : slots) {
        const int who = character_in(slot);
        auto& list = lists[slot];
        int& reserved = global::battleactcount[slot];
        list.fill({});
        for (int row = 0; row < act_rows; row++) {
            const Act& act = acts[first][who][row];
            if (who == who::nobody || !act.open) continue;
            list[row] = {Power::act, only_kinds && who != who::rova ? kind_of_act(who) : act.name(), act.about(), act.cost};
            // Only ever grows here, so the spells keep their rows when an ACT closes. With ACTs
            // open in rows 0 and 2, 3 rows are reserved and the first spell goes to row 3.
            reserved = std::max(reserved, row + 1);
        }
        for (std::size_t known = 0; known < list_rows; known++) {
            const int id = global::spell[who][known];
            if (id == 0) continue;
            const Spell spell = scr_spellinfo(id);
            list[reserved + known] = {id, spell.menu_name(), spell.effect(), spell.cost};
        }
    }
}

const Power& power(int slot, int row) { return lists[slot][row]; }
