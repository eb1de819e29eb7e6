// What hurts the party, and whom. Everything that hurts says so with a Hit:
//
//     scr_damage({.damage = 40, .target = 1});       Daroz's place; lands only while the party isn't invulnerable
#pragma once

#include "battle/state.hpp"

struct obj_dmgwriter;

namespace aim {
enum { everybody = 3, decided_now = 4 };  // beside the party slots 0 to 2
}

struct Hit {
    double damage = 10;
    int target = aim::decided_now;
    int element = 0;  // 0: none
};
struct Struck {
    int slot = -1;  // who it was in the end; aim::everybody
    Ref<obj_dmgwriter> dmgwriter;
};

Struck scr_damage(const Hit&);
void scr_damage_all(const Hit&);                         // each who stands, once
Struck scr_damage_fixed(const Hit&, bool guard = true);  // defence and armor don't matter
Struck scr_damage_proportional(const Hit&);              // as large as the hero's own hit points allow
void scr_damage_all_overworld(const Hit&);               // never the last hit point, but for a party that has no more
void scr_weaken_party(bool show = false);                // debugging: one hit point each
bool invulnerable();

// --- Whom to aim at ------------------------------------------------------------------------------------------------------------------

int scr_randomtarget_old();  // one who can be aimed at; aim::everybody when nobody can
int scr_randomtarget();      // all of them light up, and each hit decides
int scr_prioritytarget(const PerSlot<double>& weights);
int scr_targetall();
int scr_weightedrandom(std::span<const double> weights);

// --- What becomes of the damage ---------------------------------------------------------------------------------------------------

double scr_damage_calculation(double damage, int slot);           // after the defence
double scr_element_damage_reduction(int element, int character);  // the share that is left
double scr_party_hpaverage();

void scr_bullet_heal(double amount, int target = aim::decided_now);  // some bullets do good

void scr_dead(int slot);
void scr_revive(int slot);
void scr_gameover();

// --- Enemies ----------------------------------------------------------------------------------------------------------------------------

// By the hero in party slot `caster`; -1: by nobody. The number over the enemy stands for the hit.
Ref<obj_dmgwriter> scr_damage_enemy(int enemy, double amount, int caster = -1);
void scr_mercyadd(int enemy, double amount);
void scr_monster_make_tired(int enemy);
