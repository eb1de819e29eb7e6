// In a battle the function keys steer it, in debug mode:
//
//     F3  everybody gets up          F8   one hit point for each of the party      F10  all TP
//     F5  the battle is won          F6   and for each enemy                       F11  lost on a board
//     V   the enemies' turn is over  F9   no TP                                    A    shows what partners can do (held, in lists)
//     space, while a red dot is there: pointer_recorder.cpp
#pragma once

void battle_keys();
void draw_partners_acts();
