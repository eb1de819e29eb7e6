/*
 * Makes a riddle out of a three-part machine and draws it. The parts come from global flags if a
 * machine was built, otherwise from chance; then at most one of them is swapped, and its index is
 * kept as the answer.
 */
#include "show/quiz/machine.hpp"

#include "core/globals.hpp"
#include "core/numbers.hpp"
#include "engine/chance.hpp"
#include "engine/draw.hpp"
#include "flags/earlier_chapters.hpp"
#include "flags/quiz.hpp"
#include "pictures/quiz.hpp"

static bool is_duck(const std::array<int, 3>& part, int but = -1) {
    for (int i = 0; i < 3; i++)
        if (i != but && part[static_cast<std::size_t>(i)] != QuizMachine::duck) return false;
    return true;
}

MachineRiddle make_machine_riddle() {
    const bool was_built = global::flag[flag_machine_thrown] != 0 || global::flag[flag_machine_kept] != 0;
    QuizMachine built;
    for (int i = 0; i < 3; i++) {
        const auto place = static_cast<std::size_t>(i);
        built.part[place] = was_built ? static_cast<int>(global::flag[flag_machine_parts + i]) : chance::whole(0, QuizMachine::kinds - 1);
        built.tint[place] = was_built ? static_cast<int>(global::flag[flag_machine_parts + (3 + i)]) : chance::whole(0, 31);
    }
    const int wrong = chance::whole(0, was_built ? 3 : 2);
    QuizMachine shown = built;
    if (wrong < 3) {
        int& part = shown.part[static_cast<std::size_t>(wrong)];
        // Adding 1 to 3 modulo 4 can't give the same part again: 3 + 2 becomes 1. Without a built
        // machine to compare with, the wrong part has to be `nonsense`.
        part = was_built ? (part + chance::whole(1, QuizMachine::kinds - 1)) % QuizMachine::kinds : QuizMachine::nonsense;
    }
    // A `nonsense` part can't match a duck, so it is left out.
    const bool shows_duck = is_duck(shown.part, was_built ? -1 : wrong);
    return {shown, wrong, shows_duck || (was_built && is_duck(built.part)), shows_duck};
}

void QuizMachine::draw(double x, double y) const {
    constexpr double part_height = 40;
    for (std::size_t i = 0; i < 3; i++) {
        const Colour colour = part[i] == nonsense ? colour::white : scr_make_color_hsv(tint[i] * 8, 110, 255);
        // Five pictures per place: a nonsense body is 4 + 5 = 9.
        draw::sprite(spr_quiz_machine, part[i] + 5 * static_cast<double>(i), x, y + part_height * static_cast<double>(i), {2, 2, 0, colour});
    }
}
