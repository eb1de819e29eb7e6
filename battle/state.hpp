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
enum { none = 0, fight = 1, spell = 2, item = 4, act = 9, defend = 10 };  // global::charaction
inline constexpr int spare = 100, first_item = 200;                       // global::charspecial: or a spell's number
}  // namespace action
namespace head {
enum { calm, fights, casts, uses_item, defends, hurt, acts, picked, asleep = 9, spares };  // global::faceaction
}

namespace global {

extern int myfight;
extern Con mnfight;
extern int bmenuno;       // the menu's page
extern int charturn;      // the party slot whose menu is open; 3 while the enemies or the chosen actions have their turn
extern double turntimer;  // frames of bullets left
extern int encounterno;
extern int specialbattle;      // how it ends: 0 by itself; 1 the scene that began it ends it; 2 the party stays where it stood; 3 a lost one on a board
extern int ambush;             // 1 the enemies begin; 2 the party struck first
extern std::string battlemsg;  // stands in the panel while the party chooses
extern int battleend;

// --- The party, by slot ---------------------------------------------------------------------------------------------------------
extern PerSlot<int> charaction, charspecial, chartarget;
extern PerSlot<int> charmove, charcantarget, chardead, charcond, targeted, automiss;
extern PerSlot<double> temptension, battleat, battlemag;  // battledf is the party's
extern PerSlot<double> heromakex, heromakey;
extern PerSlot<Ref<obj_heroparent>> charinstance;
extern std::array<int, 20> charauto;  // by character: it acts without being asked
extern double tensionselect;          // what the entry under the mark would cost

// ACTs chosen this turn
extern PerSlot<int> acting, actingsingle, actingsimul, actingtarget, actingchoice;
extern int currentactingchar;

// --- The enemies, by slot --------------------------------------------------------------------------------------------------------
extern PerSlot<int> monster;      // 1 while it is in the fight
extern PerSlot<int> monstertype;  // 0: nobody
extern PerSlot<Type*> monsterinstancetype;
extern PerSlot<Ref<obj_monsterparent>> monsterinstance;  // may live on for its exit when it has left the fight
extern PerSlot<double> monstermakex, monstermakey;
extern PerSlot<double> monsterx, monstery;  // its middle: numbers and effects appear there
extern PerSlot<std::string> monstername, monstercomment, monsterattackname;
extern PerSlot<double> monsterat, monsterdf, monsterhp, monstermaxhp;
extern std::array<double, 4> monstergold, monsterexp;  // the last: what the battle brings
extern PerSlot<double> sparepoint, mercymod, mercymax;
extern PerSlot<int> monsterstatus;  // 1 tired
extern PerSlot<int> hittarget;      // numbers shown over it this turn

}  // namespace global

// For loops: `for (const int slot : slots)`
inline constexpr int slots[] = {0, 1, 2};
inline std::size_t at(int slot) { return static_cast<std::size_t>(slot); }

int scr_monsterpop();                 // enemies in the fight
bool in_fight(int enemy);             // does a living enemy hold this slot?
int character_in(int slot);           // of the party; who::nobody for an empty place
bool stands(int slot);                // somebody with hit points left
int slot_of(int character);           // -1 when not in the party
int first_enemy();                    // its slot, -1 when none is left
void scr_turntimer(double frames);    // at least so many; the longest wish wins
void scr_tensionheal(double amount);  // TP, up to the most there is
