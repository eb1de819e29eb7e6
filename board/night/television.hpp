// The night is over: the television is off, and Rova puts the controller down and walks about before it. The menu opens again.
#pragma once

void television_back();

// Its picture collapses behind the glass. After half a second it is dark, and whoever wants may leave.
void television_collapses();
