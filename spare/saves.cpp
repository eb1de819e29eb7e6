/*
 * Answers questions about secret bosses and stored values across save slots, by way of the save
 * helpers; the one thing it changes is a temporary flag for the prize.
 */
#include "spare/saves.hpp"

#include "core/globals.hpp"
#include "flags/temporary.hpp"
#include "save/secret_bosses.hpp"
#include "save/summaries.hpp"

bool scr_fought_secret_boss(int chapter) { return scr_get_secret_boss_result(chapter) > 0; }

void scr_ruvod_check() {
    // A defeat in any slot counts before a spared boss in another. With neither, the flag keeps
    // its value.
    if (scr_defeated_secret_boss_any_slot(1)) global::tempflag[temp::prize_in_the_cliff] = temp::prize_is_weapon;
    else if (scr_spared_secret_boss_any_slot(1)) global::tempflag[temp::prize_in_the_cliff] = temp::prize_is_armor;
}

std::array<std::pair<int, double>, 6> scr_get_ini_value_all_slots(int chapter, const std::string& key) {
    std::array<std::pair<int, double>, 6> all;
    for (int slot = 0; slot < 6; slot++) all[static_cast<std::size_t>(slot)] = {slot, scr_get_ini_value(chapter, slot, key)};
    return all;
}
