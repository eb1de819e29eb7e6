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

PerSlot<int> charaction{}, charspecial{}, chartarget{}, charmove{1, 1, 1}, charcantarget{1, 1, 1}, chardead{}, charcond{}, targeted{}, automiss{};
PerSlot<double> temptension{}, battleat{}, battlemag{}, heromakex{}, heromakey{};
PerSlot<Ref<obj_heroparent>> charinstance;
std::array<int, 20> charauto{};
double tensionselect = 0;
PerSlot<int> acting{}, actingsingle{}, actingsimul{}, actingtarget{}, actingchoice{};
int currentactingchar = 0;

PerSlot<int> monster{}, monstertype{}, monsterstatus{}, hittarget{};
PerSlot<Type*> monsterinstancetype{};
PerSlot<Ref<obj_monsterparent>> monsterinstance;
PerSlot<double> monstermakex{}, monstermakey{}, monsterx{}, monstery{}, monsterat{}, monsterdf{}, monsterhp{}, monstermaxhp{}, sparepoint{}, mercymod{},
    mercymax{};
PerSlot<std::string> monstername, monstercomment, monsterattackname;
std::array<double, 4> monstergold{}, monsterexp{};

GLOBALS(myfight, mnfight, bmenuno, charturn, turntimer, encounterno, specialbattle, ambush, battlemsg, battleend, charaction, charspecial, chartarget, charmove,
        charcantarget, chardead, charcond, targeted, automiss, temptension, battleat, battlemag, charauto, tensionselect, acting, actingsingle, actingsimul,
        actingtarget, actingchoice, currentactingchar, monster, monstertype, monsterx, monstery, monstername, monstercomment, monsterattackname, monsterat,
        monsterdf, monsterhp, monstermaxhp, monstergold, monsterexp, sparepoint, mercymod, mercymax, monsterstatus, hittarget)

}  // namespace global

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

bool in_fight(int enemy) { return enemy >= 0 && enemy < enemy_slots && global::monster[at(enemy)] == 1; }
int scr_monsterpop() { return static_cast<int>(std::ranges::count_if(slots, in_fight)); }
int first_enemy() {
    const auto* const found = std::ranges::find_if(slots, in_fight);
    return found == std::end(slots) ? -1 : *found;
}

int character_in(int slot) { return slot >= 0 && slot < party_slots ? global::party[at(slot)] : static_cast<int>(who::nobody); }
bool stands(int slot) { return character_in(slot) != who::nobody && global::hp[at(character_in(slot))] > 0; }
int slot_of(int character) { return scr_findchar(character); }

void scr_turntimer(double frames) { global::turntimer = std::max(global::turntimer, frames); }
void scr_tensionheal(double amount) {
    global::tension = std::min(global::tension + amount, global::maxtension);
    for (obj_battlerules& rules : each<obj_battlerules>()) rules.tension_gained(amount);
}
