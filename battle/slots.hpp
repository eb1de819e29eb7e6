// Adds enemies to the battle and removes them.
#pragma once

#include "battle/state.hpp"

void scr_monster_statreset(int enemy);
void scr_monster_makeinstance(int enemy);  // of the slot's type, at its place
void scr_monster_change(int enemy, int type, Type& object);
int scr_monster_add(int type, Type& object);  // into the first free slot; -1: there is none
void scr_spare(int enemy);
