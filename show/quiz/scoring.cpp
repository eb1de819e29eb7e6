/*
 * Turns the table of right and wrong answers into one QuizOutcome. It counts per contestant, adds
 * the counts up, and derives first the bonus or PAIN and then the rating from them. The rating
 * reads the fields set before it, so that order must stay.
 */
#include "show/quiz/scoring.hpp"

namespace {

constexpr int enough_for_nothing = 4, enough_for_a_little = 5, a_little = 25, each_answer = 25, perfect_bonus = 300;

constexpr Text perfect = {"PERFECT!!!", "quiz_result_perfect"}, decent = {"DECENT!!!", "quiz_result_decent"}, not_bad = {"NOT BAD!!!", "quiz_result_notbad"},
               not_great = {"BARELY FORGIVABLE", "quiz_result_notgreat"}, terrible = {"YOU DID BAD", "quiz_result_terrible"},
               worst = {"NOT ON MY CHANNEL!!!", "quiz_result_worst"};

}  // namespace

QuizOutcome outcome_of(const std::vector<QuizAnswers>& answers) {
    std::array<int, 3> count{};
    for (const QuizAnswers& question : answers)
        for (std::size_t who = 0; who < 3; who++) count[who] += question[who];

    QuizOutcome it;
    it.right = count[0] + count[1] + count[2];
    it.perfect = it.right == 3 * static_cast<int>(answers.size());
    // A perfect result is tested first, since a single question has only 3 right answers and would
    // otherwise fall below the limit for PAIN. With three questions, 9 give 300, 8 give 200, 5
    // give 25 and 4 give 0.
    if (it.perfect) it.bonus = perfect_bonus;
    else if (it.right > enough_for_a_little) it.bonus = each_answer * it.right;
    else if (it.right == enough_for_a_little) it.bonus = a_little;
    else if (it.right < enough_for_nothing)  // only contestants without any right answer get PAIN
        for (std::size_t who = 0; who < 3; who++) it.pain |= it.hurts[who] = count[who] == 0;
    if (it.perfect) it.rating = perfect;
    else if (it.pain) it.rating = it.right == 0 ? worst : terrible;
    else if (it.bonus == 0) it.rating = not_great;
    else it.rating = it.bonus == a_little ? not_bad : decent;
    return it;
}
