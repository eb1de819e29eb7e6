// Draws a column of words, one of them marked. Call it in a draw():
//
//     scr_draw_simple_menu(chosen, 40, 100, 16, songs);
#pragma once

#include <string>
#include <vector>

#include "engine/draw.hpp"

struct SimpleMenuLook {
    Colour marked = colour::yellow;
    bool outline = true;
    Colour outline_colour = colour::black;
};
void scr_draw_simple_menu(int index, double x, double y, double spacing, const std::vector<std::string>& options, const SimpleMenuLook& = {});
