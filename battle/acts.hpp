// ACTs: recorded in the menus, played when all members have chosen. What they do is defined by the enemy.
#pragma once

void scr_actselect(int enemy, int row);  // for the member whose menu is open
void scr_nextact();                      // ends the current ACT; the next one follows, or the attack phase
void scr_act_simul();                    // plays all remaining simultaneous ACTs together
