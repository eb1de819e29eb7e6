// What a monster type is: its strength, its mercy, what each hero can do with it, and what it says. The row stands in the
// enemy's own file:
//
//     const Monster lint{{.type = 70, .name = {"Lint", "monster_lint"}, .hp = 90, .at = 6, .gold = 20,
//                         .rova = {check_says({"* LINT - Nobody knows from which sweater.", "lint_check"}),
//                                  {.name = {"Roll", "lint_roll"}, .mercy = 60, .answer = {"* Lint rolled.", "lint_rolled"}}}}};
#pragma once

#include <vector>

#include "battle/state.hpp"

enum class With { nobody, daroz, duzazi, both, zideza };  // who joins Rova's ACT

struct obj_monsterparent;

// What a hero can do with an enemy, and what comes of it, in this order.
struct Act {
    Text name{" ", ""};
    Text about{" ", ""};        // beside the list; "#" breaks the line
    double cost = 0;            // of global::tension
    bool simultaneous = false;  // done together with the others' of this turn
    With with = With::nobody;
    bool open = true;
    double mercy = 0;
    bool tires = false;                            // whoever it is done to
    void (*starts)(obj_monsterparent&) = nullptr;  // its<&obj_lint_enemy::roll>: battle/enemy.hpp
    Text answer{};                                 // in the panel
    std::vector<Text> together{};                  // one of these instead, in a line of its own, when several heroes act
};
inline constexpr Act check_act{.name = {"Check", "act_check"}, .about = {"Useless#analysis", "act_check_about"}};
inline Act check_says(Text answer, void (*starts)(obj_monsterparent&) = nullptr) {
    Act check = check_act;
    check.starts = starts;
    check.answer = answer;
    return check;
}
inline constexpr Text standard_names[] = {{"Daro-Action", "act_daroz"}, {"Duza-Action", "act_duzazi"}, {"Zide-Action", "act_zideza"}};

// What stands in the panel in the party's next turn, if no other enemy has something better to say.
struct Remarks {
    std::vector<Text> usual{};      // any of them
    bool by_line = false;           // ... or the one that belongs to the line that it said
    Text weak{}, tired{}, happy{};  // with a third of its hit points; tired; ready to be spared
    Text rare{};                    // now and then, whatever the others say
    int rarely = 4;                 // of a hundred
    double over_others = 0;         // 200: these come before all remarks of other enemies
    double happy_over_weak = 0;     // 100: being happy is always what matters
};

struct MonsterRow {
    int type = 0;
    Text name{" ", ""};
    double hp = 0, at = 0, df = 0, gold = 0;
    double sparepoint = 10;  // mercy that one SPARE gives
    double mercymax = 100;
    std::vector<Act> rova{}, daroz{}, duzazi{}, zideza{};
    void (*also)(int enemy) = nullptr;  // what depends on the day, when the row is in its slot
    std::vector<Text> lines{};          // before it attacks: any of them
    Remarks remarks{};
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
