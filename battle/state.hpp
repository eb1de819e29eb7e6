// What everybody in a battle knows: whose turn it is, who chose what, and how the enemies are doing.
//
// Party slots 0 to 2 follow global::party, enemy slots 0 to 2 stand on the right from top to bottom.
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

// A turn goes round: the party chooses (menu), acts, casts, strikes (bars); the enemies talk, one of them claims the box,
// bullets fly.
namespace side {
enum Mine { menu = 0, bars = 1, acts = 3, spells = 4, next_encounter = 5, won = 7, theirs = -1 };  // global::myfight
inline constexpr Con idle = 0, talk = 1, claim = 1.5, bullets = 2, over = -1;                      // global::mnfight
}  // namespace side

enum class Phase { menu, acting, victory, bars, spells, talk, bullets };
bool scr_isphase(Phase);

namespace action {
enum { none = 0, fight = 1, spell = 2, item = 4, act = 9, defend = 10 };  // HeroSlot::action
inline constexpr int spare = 100, first_item = 200;                       // HeroSlot::special: or a spell's number
}  // namespace action
namespace head {
enum { calm, fights, casts, uses_item, defends, hurt, acts, picked, asleep = 9, spares };  // global::faceaction
}

// A place in the party, as long as the battle lasts. Its hit points are the character's.
struct HeroSlot {
    Ref<obj_heroparent> instance{};
    double home_x = 0, home_y = 0;
    double at = 0, mag = 0;  // with all that is worn; the defence is global::battledf

    int action = action::none, special = 0;  // chosen for this turn
    int target = 0;                          // an enemy's slot, or a hero's
    double tension_before = 0;               // TP when its menu opened
    bool can_act = true, can_be_hit = true, fallen = false;
    bool asleep = false, targeted = false;

    bool acting = false;                                  // in Rova's ACT
    bool acting_single = false, acting_together = false;  // in an ACT of its own; at once with the others'
    int act_target = 0, act_row = 0;
};

// An enemy's place. Whoever comes into it finds all but the first lines as they stand here.
struct EnemySlot {
    int type = 0;  // 0: nobody
    Type* object = nullptr;
    double home_x = 0, home_y = 0;

    bool fights = false;                // it is in the battle
    Ref<obj_monsterparent> instance{};  // may live on for its exit when it has left the fight
    double x = 0, y = 0;                // its middle: numbers and effects appear there
    std::string name{}, comment{};
    std::string attack_name = " ";  // " ": it doesn't attack in this turn
    double at = 0, df = 0, hp = 0, maxhp = 0, gold = 0, exp = 0;
    double mercy = 0, full_mercy = 0, spare_mercy = 0;  // what it has, what it needs, what a SPARE adds
    bool tired = false;
    bool on_guard = false;  // whoever strikes it misses
    int numbers = 0;        // shown over it this turn
};

namespace global {

extern int myfight;
extern Con mnfight;
extern int bmenuno;       // the menu's page
extern int charturn;      // the party slot whose menu is open; 3 while the enemies or the chosen actions have their turn
extern double turntimer;  // frames of bullets left. To read: the words below change it
extern int encounterno;
extern int specialbattle;      // how it ends: 0 by itself; 1 the scene that began it ends it; 2 the party stays where it stood; 3 a lost one on a board
extern int ambush;             // 1 the enemies begin; 2 the party struck first
extern std::string battlemsg;  // stands in the panel while the party chooses
extern int battleend;

extern std::array<int, 20> charauto;  // by character: it acts without being asked
extern double tensionselect;          // what the entry under the mark would cost
extern int currentactingchar;
extern double won_gold, won_exp;  // what the battle brings

extern PerSlot<HeroSlot> hero;    // global::hero[slot].action
extern PerSlot<EnemySlot> enemy;  // global::enemy[slot].hp

}  // namespace global

// For loops: `for (const int slot : slots)`
inline constexpr int slots[] = {0, 1, 2};

int scr_monsterpop();                 // enemies in the fight
bool in_fight(int enemy);             // does a living enemy hold this slot?
int character_in(int slot);           // of the party; who::nobody for an empty place
bool stands(int slot);                // somebody with hit points left
int slot_of(int character);           // -1 when not in the party
void forget_act(int slot);            // of the party: it takes part in none this turn
int first_enemy();                    // its slot, -1 when none is left
void scr_tensionheal(double amount);  // TP, up to the most there is

// The enemies' turn, as long as bullets fly
void scr_turntimer(double frames);  // it lasts at least so long; the longest wish wins
void lengthen_turn(double frames);
void hold_turn();                  // until somebody ends it
void end_turn(double within = 0);  // after so many frames at the latest
