// Debug keys in battles:
//
//     F3  raise fallen heroes          F8   1 HP for each hero        F10  full TP
//     F5  win the battle               F6   1 HP for each enemy       F11  lose the battle on a board
//     V   end the enemies' turn        F9   no TP                     A    held in menus: lists the partners' ACTs
//     space, while Rozozi's red dot is on the screen: see pointer_recorder.cpp
#pragma once

void battle_keys();
void draw_partners_acts();
