#include "battle/outcomes.hpp"

#include "battle/state.hpp"
#include "core/globals.hpp"

namespace {
constexpr std::size_t of_battle = 50, of_enemies = 51, told_to = 54;                 // flags; the last names a story flag
constexpr std::size_t killed = 44, frozen_battles = 926;
constexpr std::size_t counters[] = {0, 40, 41, 42, 0, 43, 45};  // by outcome
constexpr double ice_brings = 24;                                  // dark dollars
}  // namespace

int outcome_of(int enemy) { return static_cast<int>(global::flag[of_enemies + at(enemy)]); }
void set_outcome(int enemy, int how) { global::flag[of_enemies + at(enemy)] = how; }

void count_outcome(int enemy, bool fatal) {
    const int how = outcome_of(enemy);
    if (counters[how]) global::flag[counters[how]] += 1;
    if (how == outcome::beaten && fatal) global::flag[killed] += 1;
    if (how == outcome::frozen) global::monstergold[3] += ice_brings;
    if (scr_monsterpop() > 0) return;

    for (const int decides : {outcome::frozen, outcome::pacified, outcome::spared, outcome::beaten})
        for (const int slot : slots)
            if (outcome_of(slot) == decides) global::flag[of_battle] = decides;
    if (static_cast<int>(global::flag[of_battle]) == outcome::frozen) global::flag[frozen_battles] += 1;
    if (global::flag[told_to] == 0) return;
    global::flag[static_cast<std::size_t>(global::flag[told_to])] = global::flag[of_battle];
    global::flag[told_to] = 0;
}
