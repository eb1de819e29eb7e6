// Tests the questions of the floor quiz.
#include <doctest/doctest.h>

#include "core/globals.hpp"
#include "flags/board.hpp"
#include "show/floor_quiz/questions.hpp"
#include "show/ranks.hpp"

// Returns the right answer. A question without answers asks for the first or last letter of a word, or names the letter itself: "TAKE A!"
static char right_answer(const FloorQuestion& it) {
    const auto asks_for = [&](const char* word) { return it.text.find(word) != it.text.npos; };
    if (!it.a.empty()) return (std::stoi(it.a) < std::stoi(it.b)) == asks_for("SMALLER") ? 'A' : 'B';
    const std::size_t word_ends = it.text.rfind('"');
    return word_ends == it.text.npos ? it.text.at(it.text.size() - 2) : it.text.at(asks_for("BEGINS") ? 1 : word_ends - 1);
}

TEST_CASE("the floor quiz: the answer that wins is the right one") {
    for (int i = 0; i < 200; i++)
        for (const FloorQuestion& it : floor_questions("C")) {
            CAPTURE(it.text);
            if (it.a.empty() || it.a != it.b) CHECK(it.right == right_answer(it));
        }
}

TEST_CASE("the floor quiz: the question about the party's rank never has two equal answers") {
    for (int first = rank::Z; first <= rank::T; first++) {
        for (int second = rank::Z; second <= rank::T; second++) {
            global::flag[flag_board_rank + 0] = first;
            global::flag[flag_board_rank + 1] = second;
            const FloorQuestion question = floor_questions("B").back();
            CAPTURE(first);
            CAPTURE(second);
            CHECK(question.a != question.b);
            CHECK(question.right == 'B');
            CHECK(question.b == scr_get_rank_letter(flag_board_rank + 0));
        }
    }
    global::flag[flag_board_rank + 0] = global::flag[flag_board_rank + 1] = 0;
}
