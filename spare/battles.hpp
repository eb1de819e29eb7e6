// The box, the soul and frozen figures. The game doesn't use these functions now (docs/frame.md).
#pragma once

#include "battle/stand_ins.hpp"

bool gt_inward(double x, double y, double direction, double tolerance = 0);  // true: inside, or on the way there
void scr_heartclamp(double margin_x = 0, double margin_y = 0);               // keeps the soul inside the box
void scr_heartcolor(int color);
int scr_bulletparent_count();                                           // number of plain obj_bulletparent instances, without its child types
Ref<obj_frozennpc> scr_createFrozen(Ref<> figure, bool solid = false);  // replaces the figure, which is destroyed
