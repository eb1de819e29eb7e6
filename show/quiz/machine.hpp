// A machine of three parts that a question is about. It resembles the one that was built in an earlier chapter.
#pragma once

#include <array>

struct QuizMachine {
    static constexpr int kinds = 4, duck = 3, nonsense = 4;  // no built machine has `nonsense`

    std::array<int, 3> part{};  // head, body, legs
    std::array<int, 3> tint{};  // 0 to 31

    void draw(double x, double y) const;
};

struct MachineRiddle {
    QuizMachine shown;
    int wrong_part = 0;    // 3: none
    bool is_duck = false;  // the built one or the shown one
    bool shows_duck = false;
};
MachineRiddle make_machine_riddle();
