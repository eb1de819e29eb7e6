// What the walls of televisions ask: short questions with an answer under A and one under B. Without answers the question itself names
// the letter.
#pragma once

#include <string>
#include <vector>

struct FloorQuestion {
    std::string text;
    std::string a, b;
    char right;  // 'A' or 'B'
    int time;    // frames
};

// "A" and "B" are about the show and its guests, "C" is drawn anew each time.
std::vector<FloorQuestion> floor_questions(std::string_view set);
