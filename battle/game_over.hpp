// Game over outside of battles: the soul breaks over the room, then Rova is back at the night's console.
#pragma once

void break_soul(double x, double y);  // position on the screen
