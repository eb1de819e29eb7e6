/*
 * Holds the variables that the parts of a battle share, and answers questions about phases and
 * slots. The party's turn is kept in myfight and the enemies' in mnfight. Questions about heroes
 * go from the slot to the character and from there to the hit points, while an enemy's values are
 * in its slot.
 */
#include "battle/state.hpp"

#include "battle/enemy.hpp"
#include "battle/heroes/heroes.hpp"
#include "battle/rules.hpp"
#include "core/globals.hpp"
#include "party/party.hpp"

namespace global {

int myfight = 0, bmenuno = 0, charturn = 0, encounterno = 0, specialbattle = 0, ambush = 0, battleend = 0;
Con mnfight = 0;
double turntimer = 0;
std::string battlemsg;

std::array<int, 20> charauto{};
double tensionselect = 0, won_gold = 0, won_exp = 0;
int currentactingchar = 0;

PerSlot<HeroSlot> hero;
PerSlot<EnemySlot> enemy;

// hero and enemy aren't listed, as battle/slot_names.cpp registers their members one by one.
GLOBALS(myfight, mnfight, bmenuno, charturn, turntimer, encounterno, specialbattle, ambush, battlemsg, battleend, charauto, tensionselect, currentactingchar,
        won_gold, won_exp)

}  // namespace global

// Two variables are asked, so a phase of the party and one of the enemies are tested
// independently.
bool scr_isphase(Phase phase) {
    switch (phase) {
        case Phase::menu: return global::myfight == side::menu;
        case Phase::acting: return global::myfight == side::acts;
        case Phase::victory: return global::myfight == side::won;
        case Phase::bars: return global::myfight == side::bars;
        case Phase::spells: return global::myfight == side::spells;
        case Phase::talk: return global::mnfight == side::talk;
        case Phase::bullets: return global::mnfight == side::bullets;
    }
    return false;
}

// The range is tested first, so -1 from first_enemy() is a valid argument.
bool in_fight(int enemy) { return enemy >= 0 && enemy < enemy_slots && global::enemy[enemy].fights; }
int scr_monsterpop() { return static_cast<int>(std::ranges::count_if(slots, in_fight)); }
int first_enemy() {
    const auto* const found = std::ranges::find_if(slots, in_fight);
    return found == std::end(slots) ? -1 : *found;
}

void forget_act(int slot) {
    HeroSlot& it = global::hero[slot];
    it.acting = it.acting_single = it.acting_together = false;
    global::faceaction[slot] = head::calm;
}

// A slot out of range counts as empty, for example charturn when it is 3.
int character_in(int slot) { return slot >= 0 && slot < party_slots ? global::party[slot] : static_cast<int>(who::nobody); }
// The first test keeps an empty slot from being used as an index of global::hp.
bool stands(int slot) { return character_in(slot) != who::nobody && global::hp[character_in(slot)] > 0; }
int slot_of(int character) { return scr_findchar(character); }

// With 100 frames left, a request for 80 changes nothing and one for 150 gives 150.
void scr_turntimer(double frames) { global::turntimer = std::max(global::turntimer, frames); }
void lengthen_turn(double frames) { global::turntimer += frames; }
void hold_turn() { global::turntimer = 999999; }
// Can only shorten the turn: end_turn(30) turns 999999 into 30, but leaves 10 as it is.
void end_turn(double within) { global::turntimer = std::min(global::turntimer, within); }

void scr_tensionheal(double amount) {
    global::tension = std::min(global::tension + amount, global::maxtension);
    // The rules get the whole amount, even if the maximum cut it: at 240 of 250 TP, a gain of 30
    // fills up 10 and reports 30.
    for (obj_battlerules& rules : each<obj_battlerules>()) rules.tension_gained(amount);
}
