// Debug keys for the quiz: F5 shows the results of random answers, T stops the clock, 2 and 3 change how Daroz's and Duzazi's marks move.
#include "core/keyboard.hpp"
#include "show/quiz/quiz.hpp"

void obj_quizsequence::debug_keys() {
    constexpr int f5 = 116;
    if (con >= types && con < results && tavik_kb_check_pressed(f5)) {
        for (QuizAnswers& question : judgements)
            for (bool& right : question) right = chance::whole(0, 1) == 1;
        paused = false;
        show_outcome();
    }
    if (con != answers) return;
    if (tavik_kb_check_pressed('T')) paused = !paused;
    if (tavik_kb_check_pressed('2')) {
        darBehavior = (darBehavior + 1) % (is_bored + 1);
        restart_daroz();
    }
    if (tavik_kb_check_pressed('3')) {
        constexpr decltype(duzBehavior) next[] = {follows_rova, ponders, stays};
        duzBehavior = next[duzBehavior];
        restart_duzazi();
    }
}
