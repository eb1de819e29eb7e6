/*
 * Keeps a table of monster rows by type and fills battle slots from it. Constructing a Monster
 * enters its row; scr_monstersetup later looks up the type that the slot already holds, so that
 * must be set first.
 */
#include "battle/monsters.hpp"

#include "core/numbered.hpp"
#include "party/party.hpp"

PerSlot<std::array<std::array<Act, act_rows>, 5>> acts;

// Being local to a function, the map is ready for the first Monster, in whatever order the globals
// of different files are constructed.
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
    for (auto& hero : acts[enemy]) hero.fill({.open = false});
}

void scr_monstersetup(int enemy) {
    scr_monster_actreset(enemy);
    EnemySlot& it = global::enemy[enemy];
    const MonsterRow* const row = monster_row(it.type);
    // Without a row the slot keeps its old values, but its ACTs are already closed.
    if (!row) return;
    it.name = row->name();
    it.hp = it.maxhp = row->hp;
    it.at = row->at;
    it.df = row->df;
    it.gold = row->gold;
    it.exp = 0;
    it.mercy = 0;
    it.full_mercy = row->mercymax;
    it.spare_mercy = row->sparepoint;
    const std::pair<int, const std::vector<Act>*> heroes[] = {
        {who::rova, &row->rova}, {who::daroz, &row->daroz}, {who::duzazi, &row->duzazi}, {who::zideza, &row->zideza}};
    // ACTs beyond act_rows are dropped; rows without an ACT stay closed.
    for (const auto& [hero, list] : heroes) std::copy_n(list->begin(), std::min<std::size_t>(list->size(), act_rows), acts[enemy][hero].begin());
    if (row->extra_setup) row->extra_setup(enemy);
}
