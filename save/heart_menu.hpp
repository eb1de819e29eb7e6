// A few choices below each other, and the heart beside one of them.
#pragma once

#include <string>
#include <vector>

// Moves the heart and plays the sounds for it. True when the one it stands at was chosen.
bool choose(int& at, int count);

// Centred around x; the first line's top at y.
void draw_choices(const std::vector<std::string>& texts, int at, double x, double y);
inline constexpr double choice_height = 36;
