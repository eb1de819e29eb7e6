// A few choices below each other, and the heart beside one of them.
#pragma once

#include <string>
#include <vector>

// Moves the heart and plays its sounds. pitch_up: of the sound when the heart moves up.
void move_heart(int& at, int count, double pitch_up = 1);
bool choose(int& at, int count, double pitch_up = 1);  // returns true if the player has confirmed the choice

// Centred around x; the first line's top at y.
void draw_choices(const std::vector<std::string>& texts, int at, double x, double y);
inline constexpr double choice_height = 36;
