// Tests what a quiz pays, and which answers count.
#include <doctest/doctest.h>

#include "board/enemies/quiz_chaser.hpp"
#include "board/piece.hpp"
#include "core/controls.hpp"
#include "core/globals.hpp"
#include "engine/here.hpp"
#include "flags/quiz.hpp"
#include "show/quiz/quiz.hpp"
#include "tests/frame.hpp"

TEST_CASE("a quiz pays for the right answers of all three, and hurts only contestants without any") {
    // The bonus follows the share of right answers and not their number: 9 of 9 pay 300, and so do
    // 3 of 3 with a single question. The second and third rows both have 3 of 9, but only in the
    // second do two contestants have none, which hurts them and lowers the rating.
    const struct {
        std::vector<QuizAnswers> answers;  // for each question: whether Rova, Daroz and Duzazi were right
        int bonus;
        QuizAnswers hurts;
        std::string_view rating;
    } cases[] = {
        {{{0, 0, 0}, {0, 0, 0}, {0, 0, 0}}, 0, {1, 1, 1}, "NOT ON MY CHANNEL!!!"},
        {{{1, 0, 0}, {1, 0, 0}, {1, 0, 0}}, 0, {0, 1, 1}, "YOU DID BAD"},
        {{{1, 0, 0}, {0, 1, 0}, {0, 0, 1}}, 0, {0, 0, 0}, "BARELY FORGIVABLE"},
        {{{1, 0, 0}, {1, 0, 0}, {1, 1, 0}}, 0, {0, 0, 0}, "BARELY FORGIVABLE"},
        {{{1, 1, 0}, {1, 1, 0}, {1, 0, 0}}, 25, {0, 0, 0}, "NOT BAD!!!"},
        {{{1, 1, 0}, {1, 1, 0}, {1, 1, 0}}, 150, {0, 0, 0}, "DECENT!!!"},
        {{{1, 1, 1}, {1, 1, 1}, {1, 1, 0}}, 200, {0, 0, 0}, "DECENT!!!"},
        {{{1, 1, 1}, {1, 1, 1}, {1, 1, 1}}, 300, {0, 0, 0}, "PERFECT!!!"},
        {{{1, 1, 1}}, 300, {0, 0, 0}, "PERFECT!!!"},  // a single question
        {{{0, 0, 0}}, 0, {1, 1, 1}, "NOT ON MY CHANNEL!!!"},
    };
    for (const auto& it : cases) {
        const QuizOutcome outcome = outcome_of(it.answers);
        CAPTURE(it.rating);
        CAPTURE(outcome.right);
        CHECK(outcome.bonus == it.bonus);
        CHECK(outcome.hurts == it.hurts);
        // There is pain exactly if at least one contestant is hurt.
        CHECK(outcome.pain == (it.hurts != QuizAnswers{}));
        CHECK(outcome.rating.english == it.rating);
    }
}

TEST_CASE("some questions have several right answers, and a missing answer is never right") {
    TestWorld world;
    // The digits in right are the numbers of the right answers: "03" means that the first and the
    // last of the four count.
    const struct {
        int question;
        std::string_view right;
    } cases[] = {{0, "012"}, {1, "03"}, {2, "1"}, {5, "0"}, {11, "0123"}, {13, "3"}};
    for (const auto& it : cases) {
        QuizRecord record;
        scr_quiztext(record, it.question);
        CAPTURE(it.question);
        // -1 stands for no answer. It must be wrong even for question 11, where each of the four
        // answers is right.
        CHECK_FALSE(record.is_right(-1));
        for (int answer = 0; answer < 4; answer++) CHECK(record.is_right(answer) == (it.right.find(static_cast<char>('0' + answer)) != it.right.npos));
    }
}

TEST_CASE("the wrong weekday among the answers is never today, even if the question is shown until midnight") {
    TestWorld world;
    // Weekday 3 is Wednesday. The usual wrong answer is Thursday, and on a Thursday it is
    // Wednesday. In the last 20 seconds of a Wednesday, Thursday could become true while the
    // question is shown, so from 23:59:40 on it is Tuesday.
    const struct {
        int weekday, hour, minute, second;
        std::string_view answer;
    } cases[] = {{4, 12, 0, 0, "WEDNESDAY"}, {3, 23, 59, 39, "THURSDAY"}, {3, 23, 59, 40, "TUESDAY"}, {1, 12, 0, 0, "THURSDAY"}};
    for (const auto& it : cases) {
        // The time must be set first, because scr_quiztext chooses the answers by it.
        here::pretend_time(it.weekday, it.hour, it.minute, it.second);
        QuizRecord record;
        scr_quiztext(record, 0);
        // The other three answers to question 0 are right, so this is its one wrong answer.
        CHECK(record.answeroption[3] == it.answer);
    }
}

TEST_CASE("a player who never built a machine sees exactly one part that belongs to no machine") {
    TestWorld world;
    // Zero in both flags means that no machine was built, neither thrown away nor kept.
    global::flag[flag_machine_thrown] = global::flag[flag_machine_kept] = 0;
    // A riddle is made anew each time, so one alone would prove little.
    for (int i = 0; i < 60; i++) {
        const MachineRiddle riddle = make_machine_riddle();
        CHECK(riddle.wrong_part < 3);
        CHECK(std::ranges::count(riddle.shown.part, QuizMachine::nonsense) == 1);
        // The count alone isn't enough: wrong_part must also point to the very part that is
        // nonsense.
        CHECK(riddle.shown.part.at(static_cast<std::size_t>(riddle.wrong_part)) == QuizMachine::nonsense);
    }
}

TEST_CASE("Daroz and Duzazi have always answered before the answers are judged") {
    // The seed decides the question and how long Rova thinks, so a failure can be repeated with
    // the same seed.
    for (unsigned seed = 1; seed <= 60; seed++) {
        chance::seed(seed);
        TestWorld world;
        const Ref<obj_quizsequence> quiz = make<obj_quizsequence>();
        // Nine frames is the least after which an answer is taken, so that the press below always
        // counts.
        const int question = chance::one_of({0, 1, 3, 4, 7, 9, 35, 36}), thinks_for = chance::whole(9, 355);
        scr_quizsetup(1, question);
        while (quiz->con != obj_quizsequence::answers) world.run();
        world.run(thinks_for);
        global::input_pressed[button::confirm] = 1;
        world.run();
        global::input_pressed[button::confirm] = 0;
        while (quiz->con == obj_quizsequence::judges && quiz->subcon == 0) world.run();
        CAPTURE(question);
        CAPTURE(thinks_for);
        // Shows that the press was taken. Otherwise the time would have run out, and the friends'
        // marks would say nothing about a quick answer.
        CHECK(quiz->myanswer == 0);
        CHECK(quiz->daroz_mark.is_locked);
        CHECK(quiz->duzazi_mark.is_locked);
    }
}

TEST_CASE("an answer given too fast to have been read counts, but Daroz stops following Rova") {
    // Up to 8 frames a press is ignored, so it can't cost Daroz's trust either. From 9 to 13 it is
    // taken, but she no longer follows Rova; from 14 on she does.
    const struct {
        int frame;
        bool is_taken, is_trusted;
    } cases[] = {{8, false, true}, {9, true, false}, {13, true, false}, {14, true, true}};  // whole frames before the press
    for (const auto& it : cases) {
        TestWorld world;
        const Ref<obj_quizsequence> quiz = make<obj_quizsequence>();
        scr_quizsetup(1, 4);  // the first answer is wrong
        while (quiz->con != obj_quizsequence::answers) world.run();
        world.run(it.frame - 1);  // the first frame has passed already
        global::input_pressed[button::confirm] = 1;
        world.run();
        global::input_pressed[button::confirm] = 0;
        CAPTURE(it.frame);
        CHECK((quiz->myanswer == 0) == it.is_taken);
        CHECK((quiz->darBehavior == QuizRecord::trails_rova) == it.is_trusted);
    }
}

TEST_CASE("the reaction to the answers lasts as long as its remarks") {
    // The friends' own answers vary, and a remark about a wrong one takes more time. That is why
    // question 27 may last 80 or 145 frames.
    const struct {
        int question, answer;
        std::vector<int> lasts;  // frames from the last judgement on
    } cases[] = {{0, 1, {150}},  {1, 2, {250}},  {2, 0, {840}}, {2, 1, {710}},     {4, 0, {290}},
                 {11, 0, {140}}, {11, 3, {185}}, {13, 0, {80}}, {27, 0, {80, 145}}};  // without a wrong answer, and with one
    for (const auto& it : cases) {
        TestWorld world;
        const Ref<obj_quizsequence> quiz = make<obj_quizsequence>();
        scr_quizsetup(1, it.question);
        while (quiz->con != obj_quizsequence::answers) world.run();
        // Far more than the 14 frames below which an answer seems too fast, so no reaction to
        // haste gets mixed in.
        world.run(100);
        // The choice is set directly instead of with the arrow keys, and before the press that
        // confirms it.
        quiz->menurow = it.answer;
        global::input_pressed[button::confirm] = 1;
        world.run();
        global::input_pressed[button::confirm] = 0;
        while (quiz->con != obj_quizsequence::reacts) world.run();
        int frames = 0;
        // The frame that began the reaction isn't counted, but the one that ends it is.
        for (; quiz->con == obj_quizsequence::reacts; frames++) world.run();
        CAPTURE(it.question);
        CAPTURE(it.answer);
        CAPTURE(quiz->total_correct());
        CAPTURE(frames);
        CHECK(std::ranges::find(it.lasts, frames) != it.lasts.end());
    }
}

TEST_CASE("a bored Daroz still answers, just before the time is over") {
    TestWorld world;
    const Ref<obj_quizsequence> quiz = make<obj_quizsequence>();
    // Two questions, because the mood set below is tested on the second. Nobody answers the first,
    // so the quiz has to go on by itself when its time is over.
    scr_quizsetup(2, 7);
    quiz->darBehavior = QuizRecord::is_bored;
    while (quiz->quiz_index == 0) world.run();
    while (quiz->con != obj_quizsequence::answers) world.run();
    // Set only now that the answers are open, so that her ordinary waiting time can't make her
    // answer first.
    quiz->daroz_wait = 999;  // only Daroz's boredom counts
    while (!quiz->daroz_mark.is_locked && quiz->con == obj_quizsequence::answers) world.run();
    // The loop above also ends when the time is over, so a Daroz who never answers fails here
    // instead of keeping the test running.
    CHECK(quiz->daroz_mark.is_locked);
    CHECK(quiz->commenttimer > 320);
}

TEST_CASE("a quiz without any right answer hurts the pieces, but never takes the last heart") {
    TestWorld world;
    // The numbers are the hearts before and after. Duzazi loses 2 of 12. Rova has no right answer
    // either, but keeps her last heart. Daroz keeps both of hers because of the right answer noted
    // below.
    const std::tuple<const char*, int, int> pieces[] = {{"rova", 1, 1}, {"daroz", 2, 2}, {"duzazi", 12, 10}};
    for (const auto& [name, before, after] : pieces) {
        const Ref<obj_mainchara_board> piece = make<obj_mainchara_board>();
        piece->name = name;
        piece->myhealth = before;
    }
    const Ref<obj_quizsequence> quiz = ask_on_board("somebody", 0);
    quiz->quizQs = {0};
    while (quiz->con != obj_quizsequence::answers) world.run();
    // Jumps over the judging, so the judgement that it would have made is written by hand in the
    // next line.
    quiz->con = obj_quizsequence::reacts;  // only Daroz has answered, and she was right
    quiz->judgements[0][contestant_daroz] = true;
    while (quiz) world.run();
    // The quiz has removed itself by now, so the damage is complete.
    for (const auto& [name, before, after] : pieces) CHECK(board_piece(name)->myhealth == after);
}
