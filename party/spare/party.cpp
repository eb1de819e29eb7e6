/*
 * Counts worn equipment and the outcomes of battles, and tells whether chapters are fully
 * recruited. Both battle counts go through count_encounters, which hands each flag and its value
 * to a test and adds up the hits; the tests also write notes. Both recruit checks go through
 * all_up_to, which stops at the first chapter that fails.
 */
#include "party/spare/party.hpp"

#include "core/globals.hpp"
#include "engine/engine.hpp"
#include "flags/earlier_chapters.hpp"
#include "party/bags.hpp"
#include "party/equipment.hpp"
#include "party/party.hpp"
#include "party/recruits.hpp"

namespace {

constexpr int not_fought = 0, frozen = 6;

template <class Test>
int count_encounters(Test test) {
    // This flag lies outside the three rows, so it is tested by itself. A true result counts as 1.
    int count = test(flag_frost_fight_alone, global::flag[flag_frost_fight_alone]);
    for (const FlagRow& row : {flag_frost_fights_1, flag_frost_fights_2, flag_frost_fights_3})
        for (int i = 0; i < row.count; i++) count += test(row + i, global::flag[row + i]);
    return count;
}

bool all_up_to(int last) {
    // With last at 0, as for the previous chapters in chapter 1, the loop doesn't run and the
    // answer is true.
    for (int chapter = 1; chapter <= last; chapter++)
        if (!scr_recruited_all_in_chapter(chapter)) return false;
    return true;
}

}  // namespace

int scr_weaponcheck_equipped_any(int id) { return bag::count(global::charweapon, id); }

int scr_weaponcheck_equipped_party(int id) {
    int sum = 0;
    for (const int character : global::party) sum += character == who::nobody ? 0 : scr_weaponcheck_equipped(character, id);
    return sum;
}

bool scr_recruited_all() { return all_up_to(static_cast<int>(global::chapter)); }

bool scr_recruited_all_previous() { return all_up_to(static_cast<int>(global::chapter) - 1); }

int scr_sideb_checkencounters() {
    return count_encounters([](Flag flag, Number outcome) {
        // A battle not fought yet is no failure here, whereas scr_sideb_remainingencounters counts
        // it.
        const bool failed = outcome != not_fought && outcome != frozen;
        if (failed) note("failure at global.flag[{}], result: {}", flag.number, double{outcome});
        return failed;
    });
}

int scr_sideb_remainingencounters() {
    return count_encounters([](Flag flag, Number outcome) {
        note("global.flag[{}], result: {}", flag.number, double{outcome});
        return outcome != frozen;
    });
}
