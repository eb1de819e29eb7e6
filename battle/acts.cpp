#include "battle/acts.hpp"

#include "battle/controller.hpp"
#include "battle/enemy.hpp"
#include "party/party.hpp"

namespace {

// Whom it was meant for; when that one has left, somebody else gets it.
Ref<obj_monsterparent> receiver(int slot) {
    int& target = global::actingtarget[at(slot)];
    if (!in_fight(target)) {
        target = first_enemy();
        if (target < 0) return {};
        global::monsterinstance[at(target)]->hero_acts[at(character_in(slot))].act = global::actingchoice[at(slot)] + 1;
    }
    return global::monsterinstance[at(target)];
}

void join(int slot) {
    if (slot < 0) return;
    global::acting[at(slot)] = 1;
    global::faceaction[at(slot)] = head::acts;
    global::charaction[at(slot)] = action::act;
}

}  // namespace

void scr_actselect(int enemy, int row) {
    const int slot = global::charturn, hero = character_in(slot);
    const Act& act = acts[at(enemy)][at(hero)][at(row)];
    if (const Ref<obj_monsterparent> it = global::monsterinstance[at(enemy)]) it->hero_acts[at(hero)].act = row + 1;
    global::actingsingle[at(slot)] = 1;
    global::actingsimul[at(slot)] = act.simultaneous;
    global::actingtarget[at(slot)] = enemy;
    global::actingchoice[at(slot)] = row;
    if (hero != who::rova) {
        global::faceaction[at(slot)] = head::acts;
        global::charaction[at(slot)] = action::act;
        return;
    }
    join(slot);
    if (act.with == With::daroz || act.with == With::both) join(slot_of(who::daroz));
    if (act.with == With::duzazi || act.with == With::both) join(slot_of(who::duzazi));
    if (act.with == With::zideza) join(slot_of(who::zideza));
}

void scr_nextact() {
    const std::size_t played = at(std::min(global::currentactingchar, party_slots - 1));
    global::acting = {};
    global::actingsingle[played] = 0;
    if (const Ref<obj_monsterparent> enemy = global::monsterinstance[at(global::actingtarget[played])]) {
        enemy->hero_acts[who::rova].act = 0;
        for (obj_monsterparent::HeroAct& it : enemy->hero_acts) it.con = obj_monsterparent::HeroAct::waits;
        enemy->actcon = obj_monsterparent::idle_act;
    }

    int next = global::currentactingchar;
    while (next < party_slots && (global::actingsingle[at(next)] != 1 || character_in(next) == who::rova)) next++;
    global::currentactingchar = next;
    if (next < party_slots) {
        if (global::actingsimul[at(next)] == 1) return scr_act_simul();
        if (const Ref<obj_monsterparent> enemy = receiver(next)) enemy->hero_acts[at(character_in(next))].con = obj_monsterparent::HeroAct::due;
        return;  // with nobody left the battle is won
    }
    for (obj_monsterparent& enemy : each<obj_monsterparent>()) enemy.forget_acts();
    global::currentactingchar = 0;
    scr_attackphase();
}

void scr_act_simul() {
    int count = 0;
    for (int slot = global::currentactingchar; slot < party_slots; slot++) {
        if (global::actingsingle[at(slot)] != 1 || global::actingsimul[at(slot)] != 1) continue;
        const int hero = character_in(slot);
        for (obj_monsterparent& enemy : each<obj_monsterparent>()) enemy.hero_acts[at(hero)].line = count;
        if (const Ref<obj_monsterparent> enemy = receiver(slot)) {
            enemy->hero_acts[at(hero)].con = hero == who::rova ? obj_monsterparent::HeroAct::waits : obj_monsterparent::HeroAct::due;
            if (hero == who::rova) enemy->actcon = obj_monsterparent::idle_act;
        }
        global::actingsingle[at(slot)] = 0;
        count++;
    }
    for (obj_monsterparent& enemy : each<obj_monsterparent>()) enemy.simultotal = count;
}
