// What the host asks. A question is a row in questions.cpp: it says everything about itself, also what the partners think of it.
#pragma once

#include <array>
#include <string>
#include <vector>

#include "engine/types.hpp"
#include "show/quiz/machine.hpp"

struct QuizRemark {
    enum Speaker { host, daroz, duzazi };
    Speaker who = daroz;
    int from = 30;  // frames since the answers were shown
    std::string text;
    int lifetime = 120;
    bool shown = false;
};

// The question that is asked now.
struct QuizRecord {
    static constexpr int every_answer = 4, by_rule = -1;  // beside 0 to 3
    static constexpr int no_guess = -1;

    std::string question, topic;
    std::string quizid;                       // for what only this question does
    std::array<std::string, 4> answeroption;  // "~" in front: in narrow letters
    int correctanswer = 0;
    int daroz_wait = 300, duzazi_wait = 300;              // frames until Daroz and Duzazi answer by themselves ...
    int daroz_guess = no_guess, duzazi_guess = no_guess;  // ... this
    bool daroz_knows = false;                             // she answers her guess, whatever Rova says
    int darBehavior = 1;                                  // how her mark moves meanwhile, see partners.cpp
    Sprite picture;                                       // a picture beside the answers
    double spritex = 0, spritey = 0;
    QuizMachine machine;  // of question "thrash"
    bool extra = false;   // there is more to it: reactions.cpp
    std::vector<QuizRemark> remarks;

    bool is_right(int answer) const;  // below 0 is none
};

// Fills the record with question n. What the question doesn't name stays as the one before it left it: id, picture's place, Daroz's ways.
void scr_quiztext(QuizRecord&, int n);
std::string scr_quiztopic(int n);
