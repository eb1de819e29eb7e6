/*
 * Changes the question list of every existing quiz; without one, nothing happens.
 */
#include "show/spare/quiz.hpp"

#include "show/quiz/quiz.hpp"

void scr_quizadd(int n) {
    for (obj_quizsequence& quiz : each<obj_quizsequence>()) quiz.quizQs.push_back(n);
}

// `place` counts from 0 and must already exist, or at() throws.
void scr_quizreplace(int place, int n) {
    for (obj_quizsequence& quiz : each<obj_quizsequence>()) quiz.quizQs.at(static_cast<std::size_t>(place)) = n;
}
