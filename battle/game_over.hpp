// Rova has fallen outside of battle: the soul breaks over the room in which it happened, and he stands before the night's console again.
#pragma once

void break_soul(double x, double y);  // on the screen
