// The contestants' answers, and their common result: POINTs, nothing, or PAIN.
#pragma once

#include <array>
#include <vector>

#include "core/language.hpp"

enum Contestant { contestant_rova, contestant_daroz, contestant_duzazi };
using QuizAnswers = std::array<bool, 3>;  // for each contestant: was the answer right?

struct QuizOutcome {
    int right = 0;  // number of right answers, of all contestants
    int bonus = 0;  // POINTs
    bool pain = false;
    QuizAnswers hurts{};  // the contestants that get PAIN
    bool perfect = false;
    Text rating;
};
QuizOutcome outcome_of(const std::vector<QuizAnswers>&);
