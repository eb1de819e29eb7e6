// What a monster type is: its strength, its mercy, and what each hero can do with it. The row stands in the enemy's own file:
//
//     const Monster dozadov{{.type = 57, .name = {"Dozadov", "monster_dozadov"}, .hp = 421, .at = 14, .gold = 72,
//                            .rova = {check_act, {.name = {"CroakOn", "dozadov_croak"}}}}};
#pragma once

#include <vector>

#include "battle/state.hpp"

enum class With { nobody, daroz, duzazi, both, zideza };  // who joins Rova's ACT

struct Act {
    Text name{" ", ""};
    Text about{" ", ""};        // beside the list; "#" breaks the line
    double cost = 0;            // of global::tension
    bool simultaneous = false;  // done together with the others' of this turn
    With with = With::nobody;
    bool open = true;
};
inline constexpr Act check_act{.name = {"Check", "act_check"}, .about = {"Useless#analysis", "act_check_about"}};
inline constexpr Text standard_names[] = {{"S-Action", "act_daroz"}, {"R-Action", "act_duzazi"}, {"N-Action", "act_zideza"}};

struct MonsterRow {
    int type = 0;
    Text name{" ", ""};
    double hp = 0, at = 0, df = 0, gold = 0;
    double sparepoint = 10;  // mercy that one SPARE gives
    double mercymax = 100;
    std::vector<Act> rova{}, daroz{}, duzazi{}, zideza{};
    void (*also)(int enemy) = nullptr;  // what depends on the day, when the row is in its slot
};

struct Monster : MonsterRow {
    explicit Monster(MonsterRow);
};
const MonsterRow* monster_row(int type);  // none: a type without a name, without ACTs, spareable at once

// What a slot offers to a hero, by character id. Enemies may open and close rows while they fight.
inline constexpr int act_rows = 6;
extern PerSlot<std::array<std::array<Act, act_rows>, 5>> acts;
void scr_monster_actreset(int enemy);
void scr_monstersetup(int enemy);  // its slot takes the row of its type
