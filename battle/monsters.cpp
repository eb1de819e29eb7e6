#include "battle/monsters.hpp"

#include "core/numbered.hpp"
#include "party/party.hpp"

PerSlot<std::array<std::array<Act, act_rows>, 5>> acts;

static std::map<int, MonsterRow>& rows() {
    static std::map<int, MonsterRow> all;
    return all;
}

Monster::Monster(MonsterRow row) : MonsterRow(std::move(row)) { give_number(rows(), type, static_cast<const MonsterRow&>(*this), "monsters"); }
const MonsterRow* monster_row(int type) {
    const auto found = rows().find(type);
    return found == rows().end() ? nullptr : &found->second;
}

void scr_monster_actreset(int enemy) {
    for (auto& hero : acts[at(enemy)]) hero.fill({.open = false});
}

void scr_monstersetup(int enemy) {
    scr_monster_actreset(enemy);
    const MonsterRow* const row = monster_row(global::monstertype[at(enemy)]);
    if (!row) return;
    const std::size_t i = at(enemy);
    global::monstername[i] = row->name();
    global::monsterhp[i] = global::monstermaxhp[i] = row->hp;
    global::monsterat[i] = row->at;
    global::monsterdf[i] = row->df;
    global::monstergold[i] = row->gold;
    global::monsterexp[i] = 0;
    global::sparepoint[i] = row->sparepoint;
    global::mercymod[i] = 0;
    global::mercymax[i] = row->mercymax;
    const std::pair<int, const std::vector<Act>*> heroes[] = {
        {who::rova, &row->rova}, {who::daroz, &row->daroz}, {who::duzazi, &row->duzazi}, {who::zideza, &row->zideza}};
    for (const auto& [hero, list] : heroes) std::copy_n(list->begin(), std::min<std::size_t>(list->size(), act_rows), acts[i][at(hero)].begin());
    if (row->also) row->also(enemy);
}
