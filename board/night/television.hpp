// While he plays, the television's set is in front of everything. When it is off, one walks about before it.
#pragma once

void television_forward();
void television_back();  // for good: the board is hidden, and the menu opens again
