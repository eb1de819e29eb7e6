// Describes a type of monster: its strength, its mercy, its ACTs and its lines. The row is in the enemy's own file:
//
//     const Monster lint{{.type = 70, .name = {"Lint", "monster_lint"}, .hp = 90, .at = 6, .gold = 20,
//                         .rova = {check_says({"* LINT - Nobody knows from which sweater.", "lint_check"}),
//                                  {.name = {"Roll", "lint_roll"}, .mercy = 60, .answer = {"* Lint rolled.", "lint_rolled"}}}}};
#pragma once

#include <vector>

#include "battle/state.hpp"

enum class With { nobody, daroz, duzazi, both, zideza };  // the heroes that join Rova's ACT

struct obj_monsterparent;

// An ACT. Its effects follow in the order of the fields: `mercy`, `tires`, `starts`, then the answer.
struct Act {
    Text name{" ", ""};
    Text about{" ", ""};        // beside the list; "#" breaks the line
    double cost = 0;            // TP, as in global::tension
    bool simultaneous = false;  // played together with the other simultaneous ACTs of this turn
    With with = With::nobody;
    bool open = true;
    double mercy = 0;
    bool tires = false;                            // makes the enemy tired
    void (*starts)(obj_monsterparent&) = nullptr;  // on_enemy<&obj_lint_enemy::roll>: battle/enemy.hpp
    Text answer{};                                 // shown in the panel
    std::vector<Text> together{};                  // one of these replaces `answer` if several heroes act together
};
inline constexpr Act check_act{.name = {"Check", "act_check"}, .about = {"Useless#analysis", "act_check_about"}};
inline Act check_says(Text answer, void (*starts)(obj_monsterparent&) = nullptr) {
    Act check = check_act;
    check.starts = starts;
    check.answer = answer;
    return check;
}
inline constexpr Text standard_names[] = {{"Daro-Action", "act_daroz"}, {"Duza-Action", "act_duzazi"}, {"Zide-Action", "act_zideza"}};

// Messages for the panel in the party's next turn, if no other enemy has a more important one.
struct Remarks {
    std::vector<Text> usual{};      // one of these
    bool by_line = false;           // true: preferably the one with the same index as the enemy's line
    Text weak{}, tired{}, happy{};  // with a third of its hit points or less; tired; ready to be spared
    Text rare{};                    // now and then, instead of all others
    int rare_percent = 4;           // probability of `rare`, in percent
    double priority = 0;            // added to the priorities of its remarks: 0 for `usual`, 100 for `weak`, `tired` and `happy`
    double weak_priority = 0;       // added priority of `weak`; 10: always before `tired`
    double happy_priority = 0;      // added priority of `happy`; 100: always before `weak` and `tired`
};

struct MonsterRow {
    int type = 0;
    Text name{" ", ""};
    double hp = 0, at = 0, df = 0, gold = 0;
    double sparepoint = 10;  // mercy that one SPARE gives
    double mercymax = 100;
    std::vector<Act> rova{}, daroz{}, duzazi{}, zideza{};
    void (*extra_setup)(int enemy) = nullptr;  // called when the row is in its slot, for values that aren't constant
    std::vector<Text> lines{};                 // one of these is said before it attacks
    Remarks remarks{};
};

struct Monster : MonsterRow {
    explicit Monster(MonsterRow);
};
const MonsterRow* monster_row(int type);  // null: no row has this type

// The ACTs of each enemy slot, by character id and row. Enemies may open and close rows during the battle.
inline constexpr int act_rows = 6;
extern PerSlot<std::array<std::array<Act, act_rows>, 5>> acts;
void scr_monster_actreset(int enemy);
void scr_monstersetup(int enemy);  // copies the row of its type into the slot
