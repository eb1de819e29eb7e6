// A template for a question with its answers.
#include "text/dialogue/dialogue.hpp"

namespace {

const Talk question = {"sample_question", {"* (This is a question.)", "* (Is it?)"}, {"Yes", "No"}};
const Talk yes = {"sample_yes", {"* (So it is.)"}};
const Talk no = {"sample_no", {"* (Then you have nothing to answer.)"}};

const Dialogue asked{5000, question, [](int choice) -> Reply { return choice == 0 ? yes : no; }};

}  // namespace
