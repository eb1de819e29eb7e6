// Giving hit points back.
#pragma once

// By places in the party. Who was down gets up with at least a sixth of all hit points. Returns what was gained.
double scr_heal(int slot, double amount);
void scr_healall(double amount);

void restore_heroes();  // Rova, Daroz and Duzazi have all their hit points again, also those who aren't along

// From the field menu: the amount rises over the member's box.
void scr_healitem(int slot, double amount);
void scr_healitem_all(double amount);
