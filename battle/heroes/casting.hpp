// Spells, items and SPARE: chosen and paid for in the menu, done one after the other when all have chosen.
#pragma once

#include "battle/state.hpp"

void scr_spell(int what, int caster);      // `what`: a spell's number, action::spare, or action::first_item + an item's number
void scr_spelltext(int what, int caster);  // sets the message about the cast
bool scr_retarget(int slot);               // replaces a target that has left; false: no enemy is left
double spell_price(double cost);           // TP that a spell takes: whole percents of the bar
void start_casting();                      // begins the phase for spells, items and SPARE; the bars follow

struct obj_heroparent;
// Shows sparkles and a green number over a hero. The numbers of one turn are stacked.
void show_heal(int slot, double amount, Colour = colour::white);
double heal_with_equipment(double amount, int caster);
