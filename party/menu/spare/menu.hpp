// Words that nothing in the game says now. They are whole: who needs one finds it here, and may move it back.
#pragma once

#include "party/menu/simple_menu.hpp"

void draw_item_icon(double x, double y, int icon);  // anywhere in the room, in the colour of the draw state
int scr_simple_menu(int index, double x, double y, double spacing, const std::vector<std::string>& options, const SimpleMenuLook& = {}, bool sound = true);
