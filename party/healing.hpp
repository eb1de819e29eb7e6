// Functions for healing.
#pragma once

// `slot`: place in the party. A fallen member who is healed to 0 or more gets up with at least a sixth of the maximum. Returns the gained hit points.
double scr_heal(int slot, double amount);
void scr_healall(double amount);

void restore_heroes();  // gives Rova, Daroz and Duzazi all their hit points, even if they aren't in the party

// For the field menu: the amount rises over the member's box, too.
void scr_healitem(int slot, double amount);
void scr_healitem_all(double amount);
