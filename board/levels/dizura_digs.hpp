// Dizura waits beside the television until a hole has to be dug. Where one is needed, an L glitters if the party carries him.
//
//     if (!carries_dizura()) return;
//     const Ref<obj_board_marker> he = dizura_comes_out(spr_board_dizura_down);   still beside the television: the scene makes him jump to the hole
//     const Sound song = digging_song();
//     ...
//     back_to_board_song(song);
#pragma once

#include "board/board_object.hpp"

bool carries_dizura();
Ref<obj_board_marker> dizura_comes_out(Sprite looks);
void draw_glittering_l(double x, double y, int frames_shown, Colour light, Colour dark);

Sound digging_song();  // replaces the board's song
void back_to_board_song(Sound digging);
