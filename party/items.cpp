/*
 * Looks up items and keeps the bag and the storage. Each lookup copies a row of item_table and
 * fits it to the chapter, the save file and the story. The bag functions pass a span of the saved
 * arrays to the helpers in `bag`.
 */
#include "party/items.hpp"

#include "core/globals.hpp"
#include "core/numbers.hpp"
#include "core/storage.hpp"
#include "flags/party.hpp"
#include "party/bags.hpp"
#include "party/item_table.hpp"

namespace {

std::span<int> carried() { return std::span(global::item).first(bag::item_places); }
// The storage's size is a flag, which mustn't exceed the length of global::pocketitem.
std::span<int> stored() { return std::span(global::pocketitem).first(static_cast<std::size_t>(global::flag[flag_storage_size])); }

}  // namespace

double Heal::of(int character) const {
    if (character == who::daroz) return daroz;
    if (character == who::duzazi) return duzazi;
    if (character == who::zideza) return zideza;
    return rova;
}

Item scr_iteminfo(int id) {
    // Numbers 19 to 21 become 18, also in the id of the returned item.
    if (id > item::rotten_tea && id <= item::last_rotten_tea) id = item::rotten_tea;
    const auto found = std::ranges::find(item_table, id, &Item::id);
    if (id != item::none && found == item_table.end()) note_once("no row in party/item_table.cpp is about thing {}", id);
    Item it = found == item_table.end() ? Item() : *found;
    // At least 1, because the DogDollar's value is divided by it: 200, 100, then 66, rounded down.
    const int chapter = std::max(1, static_cast<int>(global::chapter));
    if (id == item::glowshard) it.value = 200 + 100 * chapter;
    if (id == item::dog_dollar) it.value = 200 / chapter;
    if (id == item::duveviro) it.says = nearest_entry(duveviros, global::filechoice);
    if (id == item::duvor) it.says.about = nearest_entry(duvors, global::flag[flag_duvor_stage]);
    return it;
}

std::string item_menu_name(int id) {
    const Item it = scr_iteminfo(id);
    return it.menu_name.english.empty() ? it.name() : it.menu_name();
}

Receipt scr_itemget(int id) {
    if (id == item::none || bag::put(carried(), id)) return {};  // a chest without content opens even if the bag is full
    // Reached only if the bag is full. There is no room only if the storage is full, too.
    const bool pocketed = bag::put(stored(), id);
    return {.noroom = !pocketed, .pocketed = pocketed};
}

bool scr_itemremove(int id) { return bag::remove(carried(), id); }
void scr_itemshift(int slot) { bag::take_out(carried(), slot); }
int scr_itemcheck(int id) { return bag::count(carried(), id); }
int scr_itemcheck_pocket(int id) { return bag::count(stored(), id); }
int scr_itemcheck_inventory_and_pocket(int id) { return scr_itemcheck(id) + scr_itemcheck_pocket(id); }
