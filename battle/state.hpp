// The shared state of a battle: whose turn it is, the chosen actions, and the enemies.
//
// Party slots 0 to 2 follow global::party, enemy slots 0 to 2 the encounter's list of enemies.
#pragma once

#include <array>
#include <string>

#include "core/language.hpp"
#include "engine/engine.hpp"
#include "party/panel.hpp"

struct obj_heroparent;
struct obj_monsterparent;

inline constexpr int party_slots = 3, enemy_slots = 3;
template <class T>
using PerSlot = std::array<T, 3>;

// The order of a turn: the party chooses (menu), acts, casts, strikes (bars); the enemies talk, one of them claims the box, bullets fly.
namespace side {
enum Mine { menu = 0, bars = 1, acts = 3, spells = 4, next_encounter = 5, won = 7, theirs = -1 };  // global::myfight
inline constexpr Con idle = 0, talk = 1, claim = 1.5, bullets = 2, over = -1;                      // global::mnfight
}  // namespace side

enum class Phase { menu, acting, victory, bars, spells, talk, bullets };
bool scr_isphase(Phase);

namespace action {
enum { none = 0, fight = 1, spell = 2, item = 4, act = 9, defend = 10 };  // HeroSlot::action
inline constexpr int spare = 100, first_item = 200;                       // HeroSlot::special; below 100: a spell's number
}  // namespace action
namespace first_turn {
enum { usual, enemies, party };  // global::ambush. party: with a quarter of the maximum TP
}
namespace battle_end {
enum { runs_back, scene_ends_it, stays_where_it_fought, back_at_once };  // global::specialbattle: what happens to the party afterwards
}
namespace head {
enum { calm, fights, casts, uses_item, defends, hurt, acts, picked, asleep = 9, spares };  // global::faceaction
}

// A party slot during a battle. Hit points are stored by character: global::hp.
struct HeroSlot {
    Ref<obj_heroparent> instance{};
    double home_x = 0, home_y = 0;
    double at = 0, mag = 0;  // with all equipment; the defence is in global::battledf

    int action = action::none, special = 0;  // chosen for this turn
    int target = 0;                          // an enemy's slot, or a hero's
    double tension_before = 0;               // TP when its menu opened
    bool can_act = true, can_be_hit = true, fallen = false;
    bool asleep = false, targeted = false;

    bool acting = false;                                  // takes part in Rova's ACT
    bool acting_single = false, acting_together = false;  // has chosen an ACT itself; this ACT is played together with others
    int act_target = 0, act_row = 0;
};

// An enemy slot. For a new enemy, all members but the first four are reset to these values.
struct EnemySlot {
    int type = 0;  // 0: empty
    Type* object = nullptr;
    double home_x = 0, home_y = 0;

    bool fights = false;                // it is in the battle
    Ref<obj_monsterparent> instance{};  // may exist longer than the enemy fights, for its exit
    double x = 0, y = 0;                // its centre: numbers and effects appear there
    std::string name{}, comment{};
    std::string attack_name = " ";  // " ": it hasn't attacked in this turn
    double at = 0, df = 0, hp = 0, maxhp = 0, gold = 0, exp = 0;
    double mercy = 0, full_mercy = 0, spare_mercy = 0;  // what it has, what it needs, what a SPARE adds
    bool tired = false;
    bool on_guard = false;  // true: all blows miss
    int numbers = 0;        // how many numbers are stacked on its right side
    int words = 0;          // how many words are stacked above its head or on its left, for lack of room
};

namespace global {

extern int myfight;
extern Con mnfight;
extern int bmenuno;       // the menu's page
extern int charturn;      // the party slot whose menu is open; 3 while the enemies or the chosen actions have their turn
extern double turntimer;  // frames of bullets left. Enemies change it only through the functions below
extern int encounterno;
extern int specialbattle, ambush;
extern std::string battlemsg;  // the panel's text while the party chooses
extern int battleend;

extern std::array<int, 20> charauto;  // by character: true if it acts without a menu
extern double tensionselect;          // TP that the selected entry would cost
extern int currentactingchar;
extern double won_gold, won_exp;  // the battle's reward

extern PerSlot<HeroSlot> hero;    // global::hero[slot].action
extern PerSlot<EnemySlot> enemy;  // global::enemy[slot].hp

}  // namespace global

// For loops: `for (const int slot : slots)`
inline constexpr int slots[] = {0, 1, 2};

int scr_monsterpop();                 // number of enemies in the fight
bool in_fight(int enemy);             // true if the enemy in this slot still fights
int character_in(int slot);           // the character in a party slot; who::nobody: empty
bool stands(int slot);                // true if a hero with hit points left is in this slot
int slot_of(int character);           // -1 when not in the party
void forget_act(int slot);            // the hero in this party slot takes part in no ACT this turn
int first_enemy();                    // its slot, -1 when none is left
void scr_tensionheal(double amount);  // adds TP, up to the maximum

// The duration of the bullets' phase.
void scr_turntimer(double frames);  // minimum duration; the longest request wins
void lengthen_turn(double frames);
void hold_turn();                  // until end_turn() is called
void end_turn(double within = 0);  // after `within` frames at the latest
