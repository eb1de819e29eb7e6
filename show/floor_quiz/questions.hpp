// The questions of the floor quizzes, each with an answer for A and one for B. If the answers are empty, the question itself names the letter.
#pragma once

#include <string>
#include <vector>

struct FloorQuestion {
    std::string text;
    std::string a, b;
    char right;  // 'A' or 'B'
    int time;    // frames
};

// "A" and "B" are about the show and its guests, "C" is random each time.
std::vector<FloorQuestion> floor_questions(std::string_view set);
