#pragma once

void zoom_into_battle();  // the stage comes closer until all is black, and behind it is the battle
void wipe_battle_away();  // when it is won: a clock's hand, and its last figures go behind the black
