/*
 * Turns gear ids into table rows and writes their bonuses to global arrays. What a character wears
 * and what lies in the bags is stored only as ids. The bonuses in itemat and the arrays beside it
 * are derived from them, so after a change of charweapon or chararmor they stay old until
 * apply_equipment() runs. Adding to a bag or removing from it doesn't change what is worn.
 */
#include "party/equipment.hpp"

#include "core/globals.hpp"
#include "core/numbers.hpp"
#include "flags/party.hpp"
#include "party/bags.hpp"
#include "party/gear_tables.hpp"

namespace {

constexpr std::size_t last_equipped = who::dazaze;  // characters with a higher id get nothing from their equipment

// An id without a row gives a default Gear with zero bonuses, so callers need no check of their
// own.
Gear row_of(std::span<const Gear> table, int id) {
    const auto found = std::ranges::find(table, id, &Gear::id);
    return found == table.end() ? Gear() : *found;
}

void apply(std::size_t character, std::size_t slot, const Gear& gear) {
    global::itemat[character][slot] = gear.at;
    global::itemdf[character][slot] = gear.df;
    global::itemmag[character][slot] = gear.mag;
    global::itemgrazesize[character][slot] = gear.graze_size;
    global::itemelement[character][slot] = gear.element;
    global::itemelementamount[character][slot] = gear.protection;
}

std::span<int> weapons() { return std::span(global::weapon).first(bag::gear_places); }
std::span<int> armors() { return std::span(global::armor).first(bag::gear_places); }

// The gap closes when another one is added.
void leave_gap(std::span<int> bag, int id) {
    // Only the first copy goes, and an id that isn't in the bag changes nothing.
    const auto found = std::ranges::find(bag, id);
    if (found != bag.end()) *found = 0;
}

}  // namespace

bool Wearers::has(int character) const {
    return (character == who::rova && rova) || (character == who::daroz && daroz) || (character == who::duzazi && duzazi) ||
           (character == who::zideza && zideza);
}

Gear scr_weaponinfo(int id) { return row_of(weapon_table, id); }

Gear scr_armorinfo(int id) {
    // This is a copy of the row, so the changes below don't reach the table.
    Gear it = row_of(armor_table, id);
    const int chapter = static_cast<int>(global::chapter);
    // 200 in chapter 1, 620 in chapter 2, 1040 in chapter 3.
    if (id == armor::dark_gold_band) it.value = 200 * chapter + 220 * (chapter - 1);
    if (id == armor::reradi_direre) it.df = chapter;
    if (id == armor::lode_stone) {
        const double look = global::flag[flag_lodestone_look];
        it.says = lode_stones[same(look, 1) ? 1 : same(look, 2) ? 2 : 0];
    }
    if (id == armor::blue_ribbon) it.says.duzazi = nearest_entry(cheer, global::flag[flag_ribbon_worn]);
    return it;
}

// Slot 0 is the weapon, slots 1 and 2 are the armours. Bonuses are assigned, not added, so
// repeated calls don't pile them up and an old piece leaves nothing behind.
void apply_equipment() {
    for (std::size_t character = 0; character <= last_equipped; character++) {
        const int weapon = global::charweapon[character];
        apply(character, 0, scr_weaponinfo(weapon));
        global::itembolts[character][0] = weapon == weapon::none ? 0 : 1;
        apply(character, 1, scr_armorinfo(global::chararmor1[character]));
        apply(character, 2, scr_armorinfo(global::chararmor2[character]));
    }
}

// put_first() returns false only for a full bag, hence the negation. pocketed stays false: gear
// that doesn't fit goes nowhere else.
Receipt scr_weaponget(int id) { return {.noroom = !bag::put_first(weapons(), id)}; }
Receipt scr_armorget(int id) { return {.noroom = !bag::put_first(armors(), id)}; }
void scr_weaponremove(int id) { leave_gap(weapons(), id); }
void scr_armorremove(int id) { leave_gap(armors(), id); }
int scr_weaponcheck_inventory(int id) { return bag::count(weapons(), id); }
int scr_armorcheck_inventory(int id) { return bag::count(armors(), id); }

int scr_weaponcheck_equipped(int character, int id) { return global::charweapon[static_cast<std::size_t>(character)] == id; }
int scr_armorcheck_equipped(int character, int id) {
    const auto i = static_cast<std::size_t>(character);
    return (global::chararmor1[i] == id) + (global::chararmor2[i] == id);
}

int scr_armorcheck_equipped_any(int id) { return bag::count(global::chararmor1, id) + bag::count(global::chararmor2, id); }

int scr_armorcheck_equipped_party(int id) {
    int sum = 0;
    // An empty party place is skipped before its number could be used as an index.
    for (const int character : global::party) sum += character == who::nobody ? 0 : scr_armorcheck_equipped(character, id);
    return sum;
}
