// The box, the soul and what has frozen. Nothing in the game asks for them now (docs/frame.md).
#pragma once

#include "battle/stand_ins.hpp"

bool gt_inward(double x, double y, double direction, double tolerance = 0);  // inside, or on the way there
void scr_heartclamp(double margin_x = 0, double margin_y = 0);               // holds the soul inside
void scr_heartcolor(int color);
int scr_bulletparent_count();                                           // how many pieces there are that are no bullets
Ref<obj_frozennpc> scr_createFrozen(Ref<> figure, bool solid = false);  // the figure is gone
