// How a question and its answer look: to be copied.
#include "text/dialogue/dialogue.hpp"
#include "text/messages.hpp"
#include "text/talk.hpp"

namespace {

const Talk question = {"sample_question", {{"* (This is a question.)"}, {"* (Is it?)"}}, {"Yes", "No"}};
const Talk yes = {"sample_yes", {{"* (So it is.)"}}};
const Talk no = {"sample_no", {{"* (Then you have nothing to answer.)"}}};

const Dialogue asked{5000, [] { question.set_messages(); }};
const Dialogue answered{5001, [] { (global::choice == 0 ? yes : no).set_messages(); }};

}  // namespace
