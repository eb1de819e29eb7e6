/*
 * Puts enemies into slots and creates their objects. A change stores the type and object first,
 * then resets the slot, which keeps these two and the home position, and creates the instance
 * last, so that set_up() writes its values into a fresh slot.
 */
#include "battle/slots.hpp"

#include "battle/enemy.hpp"
#include "core/instances.hpp"
#include "party/recruits.hpp"

void scr_monster_statreset(int enemy) {
    EnemySlot& it = global::enemy[enemy];
    // The old values are read before the assignment overwrites them; members that aren't named
    // here get their defaults.
    it = {.type = it.type, .object = it.object, .home_x = it.home_x, .home_y = it.home_y};
    scr_monster_actreset(enemy);
}

void scr_monster_makeinstance(int enemy) {
    EnemySlot& it = global::enemy[enemy];
    it.fights = true;
    safe_delete(it.instance);
    it.instance = make(*it.object, it.home_x, it.home_y).as<obj_monsterparent>();
    if (!it.instance) {  // this enemy isn't implemented yet
        it.fights = false;
        return;
    }
    // Set before set_up(), which can then find its own slot.
    it.instance->myself = it.instance->creator = enemy;
    it.instance->set_up();
    if (it.instance->recruitable) it.instance->recruitcount = scr_recruit_info(it.type).spares;
}

void scr_monster_change(int enemy, int type, Type& object) {
    global::enemy[enemy].type = type;
    global::enemy[enemy].object = &object;
    scr_monster_statreset(enemy);
    scr_monster_makeinstance(enemy);
}

int scr_monster_add(int type, Type& object) {
    const auto* const free = std::ranges::find_if_not(slots, in_fight);
    if (free == std::end(slots)) return -1;
    scr_monster_change(*free, type, object);
    return *free;
}

void scr_spare(int enemy) {
    if (const Ref<obj_monsterparent> it = global::enemy[enemy].instance) it->spared();
}
