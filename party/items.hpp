// Items. Save files refer to them by number.
#pragma once

#include <optional>

#include "party/bags.hpp"
#include "party/sayings.hpp"

namespace item {
// clang-format off
enum {
    none, dark_candy, revive_mint, glowshard, manual, broken_cake, top_cake, ziravozi, darkburger, dizura_cookie, giga_salad, clubs_sandwich, hearts_donut,
    choc_diamond, favwich, rozozi_roux, cd_bagel, mannequin, rotten_tea, last_rotten_tea = 21, dd_burger, light_candy, but_juice, spagetti_code, java_cookie,
    tension_bit, tension_gem, tension_max, revive_dust, revive_brite, poison, dog_dollar, duveviro, duvor, flat_soda, tv_slop, exec_buffet, deluxe_dinner,
};
// clang-format on
static_assert(deluxe_dinner == 39, "saved files know things by their numbers: new ones stand last");
}  // namespace item

enum class Target { none, member, party };

// Hit points that the members get: one value for all, or one for each.
struct Heal {
    double rova = 0, daroz = 0, duzazi = 0, zideza = 0;
    constexpr Heal() = default;
    constexpr Heal(double all) : rova(all), daroz(all), duzazi(all), zideza(all) {}
    constexpr Heal(double rova, double daroz, double duzazi, double zideza) : rova(rova), daroz(daroz), duzazi(duzazi), zideza(zideza) {}
    double of(int character) const;
};

struct Item {
    int id = item::none;
    Text name{" ", ""};
    Text menu_name{};        // its name in the field menu, if that is different
    Text effect{"---", ""};  // in the menu of a battle
    Target target = Target::none;
    Heal heals{};
    std::optional<Heal> heals_in_battle{};  // none: as outside of battles
    int value = 0;                          // dark dollars; shops pay half of it, rounded up, for what is worth more than 1
    bool used_up = false;
    int becomes = item::none;  // the item that replaces it after use
    Text used{};               // text in a battle; ~1 is the user's name
    Sayings says{.about = {"---", ""}};
};

Item scr_iteminfo(int id);  // with texts that depend on the story; an empty row if the id doesn't exist
inline std::string scr_itemdesc_single(int id) { return scr_iteminfo(id).says.about(); }
std::string item_menu_name(int id);

// The bag holds twelve items. Further ones go to the storage.
Receipt scr_itemget(int id);
bool scr_itemremove(int id);       // removes one of them from the bag; false: there is none
void scr_itemshift(int slot);      // removes the item in this place; those behind it move up
int scr_itemcheck(int id);         // number in the bag; with id 0: number of free places
int scr_itemcheck_pocket(int id);  // number in the storage; with id 0: number of free places
int scr_itemcheck_inventory_and_pocket(int id);
inline int scr_inventoryspace() { return scr_itemcheck(0); }
inline int scr_pocketspace() { return scr_itemcheck_pocket(0); }
