// What the walls behind the screens ask.
#include <doctest/doctest.h>

#include "core/globals.hpp"
#include "flags/board.hpp"
#include "show/floor_quiz/questions.hpp"
#include "show/ranks.hpp"

TEST_CASE("the floor quiz asks for the party's rank: the wrong answer is never the same letter") {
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
