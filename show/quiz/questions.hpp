// The quiz's questions. Each is a row in questions.cpp with all its data, also the partners' guesses and remarks.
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

// The current question.
struct QuizRecord {
    static constexpr int every_answer = 4, by_rule = -1;  // values of `correctanswer` besides 0 to 3
    static constexpr int no_guess = -1;

    std::string question, topic;
    std::string quizid;                       // for reactions to this question alone
    std::array<std::string, 4> answeroption;  // "~" in front: in narrow letters, "~~": in small ones
    int correctanswer = 0;
    int daroz_wait = 300, duzazi_wait = 300;              // frames until Daroz and Duzazi answer without Rova
    int daroz_guess = no_guess, duzazi_guess = no_guess;  // what they answer without Rova
    bool daroz_knows = false;                             // she answers her guess, whatever Rova says
    enum { idles = 0, trails_rova, avoids_rova, is_bored };
    int darBehavior = trails_rova;  // how Daroz's mark moves until she has chosen, see partners.cpp
    Sprite picture;                 // a picture beside the answers
    double spritex = 0, spritey = 0;
    QuizMachine machine;  // of question "thrash"
    bool extra = false;   // question "dizura": the kid still has to get a name, see name_the_kid()
    std::vector<QuizRemark> remarks;

    bool is_right(int answer) const;  // below 0: no answer
};

// Fills the record with question n. The picture's place and `darBehavior` keep their old values, unless the question sets them.
void scr_quiztext(QuizRecord&, int n);
std::string scr_quiztopic(int n);
