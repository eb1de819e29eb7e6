/*
 * Stores how each enemy's fight ended and keeps running totals in the flags. When the last monster
 * has gone, count_outcome also derives one outcome for the whole battle from all slots. An enemy's
 * outcome must be set before it is counted.
 */
#include "battle/outcomes.hpp"

#include "battle/state.hpp"
#include "core/globals.hpp"
#include "engine/log.hpp"
#include "flags/battle.hpp"

namespace {
constexpr double frozen_bonus = 24;  // dark dollars
constexpr struct {
    int outcome;
    Flag count;
} counts[] = {{outcome::beaten, flag_count_beaten},
              {outcome::spared, flag_count_spared},
              {outcome::pacified, flag_count_pacified},
              {outcome::by_daroz, flag_count_beaten_by_daroz},
              {outcome::frozen, flag_count_frozen}};
}  // namespace

int outcome_of(int enemy) { return static_cast<int>(global::flag[flag_enemy_outcomes + enemy]); }
void set_outcome(int enemy, int how) { global::flag[flag_enemy_outcomes + enemy] = how; }

void count_outcome(int enemy, bool fatal) {
    const int how = outcome_of(enemy);
    // Outcomes without an entry, such as `held`, add to no total.
    for (const auto& it : counts)
        if (it.outcome == how) global::flag[it.count] += 1;
    if (how == outcome::beaten && fatal) global::flag[flag_count_killed] += 1;
    if (how == outcome::frozen) global::won_gold += frozen_bonus;
    if (scr_monsterpop() > 0) return;

    // Later entries overwrite earlier ones, so one beaten enemy among frozen ones makes the battle
    // `beaten`. If no slot matches, the flag keeps its value.
    for (const int decides : {outcome::frozen, outcome::pacified, outcome::spared, outcome::beaten})
        for (const int slot : slots)
            if (outcome_of(slot) == decides) global::flag[flag_battle_outcome] = decides;
    if (static_cast<int>(global::flag[flag_battle_outcome]) == outcome::frozen) global::flag[flag_frozen_battles] += 1;
    const int goes_to = static_cast<int>(global::flag[flag_outcome_goes_to]);
    if (goes_to == 0) return;
    global::flag[Flag(goes_to)] = global::flag[flag_battle_outcome];
    if (scr_debug())
        note("=====Encounter Results=====\nencounter flag: global.flag[{}]={}\n=======", goes_to, static_cast<int>(global::flag[flag_battle_outcome]));
    // Cleared so that the next battle doesn't write its outcome to the same flag.
    global::flag[flag_outcome_goes_to] = 0;
}
