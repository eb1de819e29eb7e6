// Spells, items and SPARE: chosen and paid for in the menu, done one after the other when all have chosen.
#pragma once

#include "battle/state.hpp"

void scr_spell(int what, int caster);      // the effect: a spell's number, action::spare, or action::first_item + an item's
void scr_spelltext(int what, int caster);  // what is said about it
bool scr_retarget(int slot);               // whose target has left takes the next one; false: there is none
double spell_price(double cost);           // what is taken of it: whole percents of the bar
void start_casting();                      // the phase in which all of it happens; then come the bars

struct obj_heroparent;
// Sparkles and a green number over a hero. Numbers of one turn stand above each other.
void show_heal(int slot, double amount, Colour = colour::white);
double heal_with_equipment(double amount, int caster);
