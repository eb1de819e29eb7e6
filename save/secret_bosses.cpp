/*
 * Keeps one outcome per chapter and slot in the section "URA" of mg.ini and answers questions
 * about them. `scr_store_ura_result` merges a new outcome with the stored one, while
 * `scr_set_ura_value` overwrites it. The questions about several slots go through `slots_where`,
 * which reads the player's own slots one by one and opens the file anew for each.
 */
#include "save/secret_bosses.hpp"

#include "core/globals.hpp"
#include "core/storage.hpp"
#include "engine/engine.hpp"
#include "flags/earlier_chapters.hpp"
#include "save/chapter_file.hpp"

namespace {

constexpr int this_chapter = 3;

std::string key(int chapter, int slot) { return fmt::format("{}_{}", chapter, slot); }

int slots_where(int chapter, bool (*holds)(int outcome)) {
    int count = 0;
    for (int slot = 0; slot < slot::own_slots; slot++) count += holds(scr_get_ura_value(chapter, slot));
    return count;
}

}  // namespace

// Chapters other than 2 and 3 get the flag of chapter 1.
Flag scr_get_secret_boss_flag(int chapter) { return chapter == 2 ? flag_secret_boss_2 : chapter == 3 ? flag_secret_boss_3 : flag_secret_boss_1; }
int scr_get_secret_boss_result(int chapter) { return static_cast<int>(global::flag[scr_get_secret_boss_flag(chapter)]); }

int scr_get_ura_value(int chapter, int slot) {
    ossafe_ini_open("mg.ini");
    const int outcome = static_cast<int>(ini_read("URA", key(chapter, slot), not_fought));
    ossafe_ini_close();
    return outcome;
}

void scr_set_ura_value(int chapter, int slot, int outcome) {
    ossafe_ini_open("mg.ini");
    ini_write("URA", key(chapter, slot), outcome);
    ossafe_ini_close();
}

void scr_store_ura_result(int chapter, int slot, int outcome) {
    // A game in which the battle hasn't taken place must not replace an outcome from an earlier
    // one with 0.
    if (outcome == not_fought) return;
    if (slot >= slot::own_slots) slot -= slot::completed;  // the copy of a player's slot counts for that slot
    const int known = scr_get_ura_value(chapter, slot);
    // The outcomes are numbered so that 1 + 2 = 3 means both. Known 1 and new 2 give 3; known 2
    // and new 2 add up to 4, so 2 stays; known 0 and new 1 give 1. A stored 3 never goes back.
    const int both = known == both_outcomes || outcome + known == both_outcomes ? both_outcomes : outcome;
    if (both != known) scr_set_ura_value(chapter, slot, both);
}

bool scr_fought_secret_boss_any_slot(int chapter) {
    return slots_where(chapter, [](int outcome) { return outcome > not_fought; }) > 0;
}
bool scr_defeated_secret_boss_any_slot(int chapter) {
    return slots_where(chapter, [](int outcome) { return outcome == first_outcome || outcome == both_outcomes; }) > 0;
}
bool scr_spared_secret_boss_any_slot(int chapter) {
    // Includes `both_outcomes`, because 3 is greater than 2.
    return slots_where(chapter, [](int outcome) { return outcome >= second_outcome; }) > 0;
}
int scr_get_deveda_total_attempts() {
    return slots_where(this_chapter, [](int outcome) { return outcome > not_fought; });
}
int scr_get_deveda_total_loss_count() {
    return slots_where(this_chapter, [](int outcome) { return outcome == second_outcome; });
}
