#include "battle/slots.hpp"

#include "battle/enemy.hpp"
#include "core/instances.hpp"
#include "party/recruits.hpp"

void scr_monster_statreset(int enemy) {
    const std::size_t i = at(enemy);
    global::monster[i] = global::monsterstatus[i] = global::hittarget[i] = 0;
    global::monsterinstance[i] = {};
    global::monsterx[i] = global::monstery[i] = global::monsterat[i] = global::monsterdf[i] = global::monsterhp[i] = global::monstermaxhp[i] = 0;
    global::monstergold[i] = global::monsterexp[i] = global::sparepoint[i] = global::mercymod[i] = global::mercymax[i] = 0;
    global::monstername[i] = global::monstercomment[i] = global::monsterattackname[i] = " ";
    scr_monster_actreset(enemy);
}

void scr_monster_makeinstance(int enemy) {
    const std::size_t i = at(enemy);
    global::monster[i] = 1;
    safe_delete(global::monsterinstance[i]);
    const Ref<> made = make(*global::monsterinstancetype[i], global::monstermakex[i], global::monstermakey[i]);
    const Ref<obj_monsterparent> it = made.as<obj_monsterparent>();
    global::monsterinstance[i] = it;
    if (!it) {  // nobody has written this enemy yet
        global::monster[i] = 0;
        return;
    }
    it->myself = it->creator = enemy;
    it->set_up();
    if (it->recruitable) it->recruitcount = scr_recruit_info(global::monstertype[i]).spares;
}

void scr_monster_change(int enemy, int type, Type& object) {
    global::monstertype[at(enemy)] = type;
    global::monsterinstancetype[at(enemy)] = &object;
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
    if (const Ref<obj_monsterparent> it = global::monsterinstance[at(enemy)]) it->spared();
}
