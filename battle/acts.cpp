/*
 * Keeps the chosen ACTs on the hero slots and on the enemies, and plays them in slot order.
 * scr_actselect() stores a choice in both places. The enemy that answers an ACT calls
 * scr_nextact() once its text is gone, which moves global::currentactingchar to the next open
 * choice and marks it as due. Simultaneous choices are marked in one go by scr_act_simul(). When
 * no choice is left, the cursor returns to slot 0 and the attack phase begins.
 */
#include "battle/acts.hpp"

#include "battle/controller.hpp"
#include "battle/enemy.hpp"
#include "party/party.hpp"

namespace {

// Returns the target of the ACT. If it has left the fight, the first remaining enemy takes its place.
Ref<obj_monsterparent> receiver(int slot) {
    // A reference, so that a replacement is stored in the slot: scr_nextact() resets the enemy it
    // finds there.
    int& target = global::hero[slot].act_target;
    if (!in_fight(target)) {
        target = first_enemy();
        if (target < 0) return {};
        // The new target hasn't had this choice recorded, and must_answer() ignores a hero whose
        // `act` is 0. Rows are therefore stored plus one: row 2 becomes 3.
        global::enemy[target].instance->hero_acts[character_in(slot)].act = global::hero[slot].act_row + 1;
    }
    return global::enemy[target].instance;
}

void join(int slot) {
    if (slot < 0) return;
    global::hero[slot].acting = true;
    global::faceaction[slot] = head::acts;
    global::hero[slot].action = action::act;
}

}  // namespace

void scr_actselect(int enemy, int row) {
    const int slot = global::charturn, hero = character_in(slot);
    const Act& act = acts[enemy][hero][row];
    if (const Ref<obj_monsterparent> it = global::enemy[enemy].instance) it->hero_acts[hero].act = row + 1;
    HeroSlot& mine = global::hero[slot];
    mine.acting_single = true;
    mine.acting_together = act.simultaneous;
    mine.act_target = enemy;
    mine.act_row = row;
    if (hero != who::rova) {
        global::faceaction[slot] = head::acts;
        global::hero[slot].action = action::act;
        return;
    }
    join(slot);
    if (act.with == With::daroz || act.with == With::both) join(slot_of(who::daroz));
    if (act.with == With::duzazi || act.with == With::both) join(slot_of(who::duzazi));
    if (act.with == With::zideza) join(slot_of(who::zideza));
}

void scr_nextact() {
    const int played = std::min(global::currentactingchar, party_slots - 1);
    for (HeroSlot& it : global::hero) it.acting = false;
    global::hero[played].acting_single = false;
    if (const Ref<obj_monsterparent> enemy = global::enemy[global::hero[played].act_target].instance) {
        // Must be cleared, because the next two lines restore the very state in which
        // must_answer() accepts Rova's ACT; it would be answered again.
        enemy->hero_acts[who::rova].act = 0;
        for (obj_monsterparent::HeroAct& it : enemy->hero_acts) it.con = obj_monsterparent::HeroAct::waits;
        enemy->actcon = obj_monsterparent::idle_act;
    }

    // Starts at the slot just played, whose acting_single is already false, so the loop passes it.
    int next = global::currentactingchar;
    while (next < party_slots && (!global::hero[next].acting_single || character_in(next) == who::rova)) next++;
    global::currentactingchar = next;
    if (next < party_slots) {
        if (global::hero[next].acting_together) return scr_act_simul();
        if (const Ref<obj_monsterparent> enemy = receiver(next)) enemy->hero_acts[character_in(next)].con = obj_monsterparent::HeroAct::due;
        return;  // if no enemy is left, obj_battlecontroller::step() ends the battle
    }
    for (obj_monsterparent& enemy : each<obj_monsterparent>()) enemy.forget_acts();
    global::currentactingchar = 0;
    scr_attackphase();
}

void scr_act_simul() {
    int count = 0;
    for (int slot = global::currentactingchar; slot < party_slots; slot++) {
        if (!global::hero[slot].acting_single || !global::hero[slot].acting_together) continue;
        const int hero = character_in(slot);
        for (obj_monsterparent& enemy : each<obj_monsterparent>()) enemy.hero_acts[hero].line = count;
        if (const Ref<obj_monsterparent> enemy = receiver(slot)) {
            enemy->hero_acts[hero].con = hero == who::rova ? obj_monsterparent::HeroAct::waits : obj_monsterparent::HeroAct::due;
            if (hero == who::rova) enemy->actcon = obj_monsterparent::idle_act;
        }
        // Closes the choice, so that scr_nextact() doesn't play it again after the group.
        global::hero[slot].acting_single = false;
        count++;
    }
    for (obj_monsterparent& enemy : each<obj_monsterparent>()) enemy.simultotal = count;
}
