// Damage to the party and to enemies. Every attack on the party is a Hit:
//
//     scr_damage({.damage = 40, .target = 1});       hits the hero in party slot 1, unless the party is invulnerable
#pragma once

#include "battle/state.hpp"

struct obj_dmgwriter;

namespace aim {
enum { everybody = 3, decided_now = 4 };  // in addition to the party slots 0 to 2
}

struct Hit {
    double damage = 10;
    int target = aim::decided_now;
    int element = 0;  // 0: none
};
struct Struck {
    int slot = -1;  // the slot that was hit, or aim::everybody; -1: none
    Ref<obj_dmgwriter> dmgwriter;
};

Struck scr_damage(const Hit&);
void scr_damage_all(const Hit&);                         // hits each standing hero once
Struck scr_damage_fixed(const Hit&, bool guard = true);  // ignores defence and armor, except in a hit on all heroes. `guard`: DEFEND reduces it
Struck scr_damage_proportional(const Hit&);              // the damage depends on the hero's hit points
void scr_damage_all_overworld(const Hit&);               // leaves 1 hit point; if all members had no more than that, the game is over
void scr_weaken_party(bool show = false);                // for debugging: leaves each hero 1 hit point
bool invulnerable();

// --- Targets -------------------------------------------------------------------------------------------------------------------------

int scr_randomtarget_old();  // a random slot that can be hit; aim::everybody: none can
int scr_randomtarget();      // lights up all heroes; each hit picks its target itself
int scr_prioritytarget(const PerSlot<double>& weights);
int scr_targetall();
int scr_weightedrandom(std::span<const double> weights);

// --- Damage and hit points --------------------------------------------------------------------------------------------------------

double scr_damage_calculation(double damage, int slot);           // the damage after defence
double scr_element_damage_reduction(int element, int character);  // factor for the damage, 0.25 to 1
double scr_party_hpaverage();

void scr_bullet_heal(double amount, int target = aim::decided_now);  // for bullets that heal

void scr_dead(int slot);
void scr_revive(int slot);
void scr_gameover();

// --- Enemies ----------------------------------------------------------------------------------------------------------------------------

// `caster`: the hero's party slot; -1: no hero. Returns the number that is shown over the enemy.
Ref<obj_dmgwriter> scr_damage_enemy(int enemy, double amount, int caster = -1);
void scr_mercyadd(int enemy, double amount);
void scr_monster_make_tired(int enemy);
