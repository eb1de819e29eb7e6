// The wheel has topics, and the quiz asks about the one where it stopped.
#include <sstream>

#include "board/enemies/quiz_chaser.hpp"
#include "board/turns/space.hpp"
#include "board/turns/turns.hpp"
#include "pictures/board_turns.hpp"
#include "show/quiz/quiz.hpp"

struct obj_board_quiztile : Object<obj_board_quiztile, obj_boardtile> {
    int wheeloptions = 3;
    std::string quizno = "0,1,2";  // the question behind each slice
    FIELDS(wheeloptions, quizno)

    obj_board_quiztile() { sprite = spr_board_space_quiz; }

protected:
    bool has_event() const override { return true; }
    bool dims_board() const override { return true; }
    Sequence happens() override {
        std::vector<int> questions;
        std::vector<std::string> topics;
        std::istringstream list(quizno);
        // "0,1,2" gives three questions and their topics, in the same order as the slices. Each
        // part has to begin with a number: std::stoi throws on an empty one, as in "0,,2".
        for (std::string number; std::getline(list, number, ',');) {
            questions.push_back(std::stoi(number));
            topics.push_back(scr_quiztopic(questions.back()));
        }
        co_await spin(topics, wheeloptions);
        const std::size_t slice = static_cast<std::size_t>(quizchoice);
        // If the wheel has more slices than quizno has entries, the extra ones ask question 0.
        // With "4,7" and three slices, the third does so.
        const Ref<obj_quizsequence> quiz = ask_on_board("turns", slice < questions.size() ? questions[slice] : 0, 1);
        quiz->depth = the<obj_mainchara_board_OLD>()->depth - 10;
        // Holds the turn until the quiz is gone. Then run() gives it back to the piece.
        set_turn_phase(obj_gameshow_turns::show_goes_on);
        while (quiz) co_await frames(1);
        for (obj_board_parent& it : each<obj_board_parent>()) it.screen_shown();
    }
};
