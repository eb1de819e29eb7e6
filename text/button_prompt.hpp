// "[Z] : Dig", or with a pad the button's picture in place of the name. In the current font, and aligned to the right.
#pragma once

#include <string>

double draw_button_prompt(double right, double top, int input, const std::string& before, const std::string& after);  // returns its left edge
double button_prompt_width(int input, const std::string& before, const std::string& after);
