// Drawing functions for the field menu. Positions are relative to the screen.
#pragma once

#include <string>

#include "engine/draw.hpp"

namespace menu {

inline constexpr Colour empty = rgb(64, 64, 64), inactive = rgb(128, 128, 128), chosen = rgb(255, 160, 64), shadow = rgb(51, 32, 51), better = colour::yellow,
                        worse = colour::red;

void fill(double left, double top, double right, double bottom, Colour);
void box(double left, double top, double right, double bottom);                                        // black within a frame
void tube(double left, double top, double right, double bottom);                                       // a line that divides a box, in the colours of its frame
void write(double x, double y, const std::string& text, Colour = colour::white, double xscale = 1);    // "#" breaks the line
void write_within(double x, double y, double width, const std::string& text, Colour = colour::white);  // squeezed when it is too long
void write_right(double right, double y, const std::string& text, Colour = colour::white);             // right-aligned
void picture(Sprite, double frame, double x, double y, double scale = 2, Colour = colour::white, double alpha = 1);
void icon(double x, double y, int icon, Colour = colour::white);
void caption(int frame, double x, double y, double scale = 2);  // a heading of the equipment's and the powers' pages
void heart(double x, double y);                                 // beside a text that is written at y
double width(const std::string& text);
double bob();  // current offset of the arrows beside a list

}  // namespace menu
