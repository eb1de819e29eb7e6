// ACTs: recorded in the menus, played when all have chosen. What they do is the enemy's.
#pragma once

void scr_actselect(int enemy, int row);  // by the member whose menu is open
void scr_nextact();                      // the one that was played is over
void scr_act_simul();                    // all simultaneous ones that are still to come, together
