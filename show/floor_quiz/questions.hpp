// The questions of the floor quizzes, each with an answer for A and one for B. If the answers are empty, the question asks for the letter itself.
#pragma once

#include <string>
#include <vector>

struct FloorQuestion {
    std::string text;
    std::string a, b;
    char right;  // 'A' or 'B'
    int time;    // frames
};

// Set "A" is about the show, "B" about the party, "C" is random each time.
std::vector<FloorQuestion> floor_questions(std::string_view set);
