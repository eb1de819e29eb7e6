/*
 * Holds the question shared by several machines; its first answer opens them.
 */
#include "show/vending/question.hpp"

const Talk use_the_machine = {"vending_question", {"* (POINTs to ITEMs!)&* (Use the vending machine?)"}, {"#Buy", "#Don't Buy"}};
