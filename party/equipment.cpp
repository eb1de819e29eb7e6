#include "party/equipment.hpp"

#include "core/globals.hpp"
#include "party/gear_tables.hpp"

namespace {

constexpr int with_equipment = 5;  // ids above it wear nothing that counts

constexpr std::size_t token_look = 1036, ribbon_worn = 1037;  // flags

template <class Row, class Table>
Row row_of(const Table& table, int id) {
    const auto found = std::ranges::find(table, id, &Row::id);
    return found == table.end() ? Row() : *found;
}

template <class T>
void set(T& bonus, int character, std::size_t slot, double value) {
    bonus[static_cast<std::size_t>(character)][slot] = value;
}

void apply(int character, std::size_t slot, const Gear& gear) {
    set(global::itemat, character, slot, gear.at);
    set(global::itemdf, character, slot, gear.df);
    set(global::itemmag, character, slot, gear.mag);
}
void apply(int character, std::size_t slot, const Armor& armor) {
    apply(character, slot, static_cast<const Gear&>(armor));
    set(global::itemgrazesize, character, slot, armor.graze_size);
    set(global::itemelement, character, slot, armor.element);
    set(global::itemelementamount, character, slot, armor.protection);
}

// The gap closes when the next one comes.
void leave_gap(std::span<int> bag, int id) {
    const auto found = std::ranges::find(bag, id);
    if (found != bag.end()) *found = 0;
}

}  // namespace

bool Wearers::has(int character) const {
    return (character == who::rova && rova) || (character == who::daroz && daroz) || (character == who::duzazi && duzazi) || (character == who::zideza && zideza);
}

Text Gear::said_by(int character) const {
    if (character == who::daroz) return daroz;
    if (character == who::duzazi) return duzazi;
    if (character == who::zideza) return zideza;
    return {};
}

Weapon scr_weaponinfo(int id) { return row_of<Weapon>(weapon_table, id); }

Armor scr_armorinfo(int id) {
    Armor it = row_of<Armor>(armor_table, id);
    if (id == armor::lode_stone) {
        const double look = global::flag[token_look];
        const Token& token = tokens[same(look, 1) ? 1 : same(look, 2) ? 2 : 0];
        it.description = token.description, it.daroz = token.daroz, it.duzazi = token.duzazi, it.zideza = token.zideza;
    }
    if (id == armor::blue_ribbon) it.duzazi = cheer[std::min(static_cast<std::size_t>(global::flag[ribbon_worn]), cheer.size() - 1)];
    return it;
}

void apply_equipment() {
    for (int character = 0; character <= with_equipment; character++) {
        const auto id = static_cast<std::size_t>(character);
        const Weapon weapon = scr_weaponinfo(global::charweapon[id]);
        apply(character, 0, weapon);
        set(global::itembolts, character, 0, weapon.id == weapon::none ? 0 : 1);
        apply(character, 1, scr_armorinfo(global::chararmor1[id]));
        apply(character, 2, scr_armorinfo(global::chararmor2[id]));
    }
}

Receipt scr_weaponget(int id) { return {.noroom = !bag::put_first(global::weapon, id)}; }
Receipt scr_armorget(int id) { return {.noroom = !bag::put_first(global::armor, id)}; }
void scr_weaponremove(int id) { leave_gap(global::weapon, id); }
void scr_armorremove(int id) { leave_gap(global::armor, id); }
int scr_weaponcheck_inventory(int id) { return bag::count(global::weapon, id); }
int scr_armorcheck_inventory(int id) { return bag::count(global::armor, id); }

int scr_weaponcheck_equipped(int character, int id) { return global::charweapon[static_cast<std::size_t>(character)] == id; }
int scr_armorcheck_equipped(int character, int id) {
    const auto i = static_cast<std::size_t>(character);
    return (global::chararmor1[i] == id) + (global::chararmor2[i] == id);
}

int scr_weaponcheck_equipped_any(int id) { return bag::count(global::charweapon, id); }
int scr_armorcheck_equipped_any(int id) { return bag::count(global::chararmor1, id) + bag::count(global::chararmor2, id); }

int scr_weaponcheck_equipped_party(int id) {
    int sum = 0;
    for (const int character : global::party) sum += character == who::nobody ? 0 : scr_weaponcheck_equipped(character, id);
    return sum;
}
int scr_armorcheck_equipped_party(int id) {
    int sum = 0;
    for (const int character : global::party) sum += character == who::nobody ? 0 : scr_armorcheck_equipped(character, id);
    return sum;
}
