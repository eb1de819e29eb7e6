// Weapons and armours: what they do, who carries and who wears them. Saves know them by their numbers.
#pragma once

#include "party/bags.hpp"
#include "party/sayings.hpp"

namespace weapon {
// clang-format off
enum {
    none, wood_blade, mane_ax, red_scarf, everybody_weapon, spookysword, brave_ax, zudezazidod, trefoil, ragger, dainty_scarf, twisted_sword, snow_ring,
    thorn_ring, bounce_blade, cheer_scarf, mecha_saber, auto_axe, fiber_scarf, ragger2, broken_sword, deziza_vovir, freeze_ring, saber10, toxic_axe,
    flex_scarf, black_shard,
};
// clang-format on
static_assert(black_shard == 26, "saved files know things by their numbers: new ones stand last");
}  // namespace weapon
namespace armor {
// clang-format off
enum {
    none, amber_card, dice_brace, pink_ribbon, white_ribbon, iron_shackle, mouse_token, zuzozurava, silver_card, twin_ribbon, glow_wrist, chain_mail,
    buckshot_bowtie, spike_band, silver_watch, tension_bow, mannequin, dark_gold_band, sky_mantle, spike_shackle, frayed_bowtie, rarerevev, royal_pin,
    reradi_direre, lode_stone, ginger_guard, blue_ribbon, darud_tie,
};
// clang-format on
static_assert(darud_tie == 27, "saved files know things by their numbers: new ones stand last");
}  // namespace armor

// Pictures of spr_dmenu_items.
namespace icon {
enum { none, sword, ax, scarf, shield, magic, worse, better, item, guts, smile, bow, fluff, rude, ring, trophy, flag, snow, shard, ginger };
}

struct Wearers {
    bool rova = false, daroz = false, duzazi = false, zideza = false;
    bool has(int character) const;
};
inline constexpr Wearers everybody{true, true, true, true}, all_but_daroz{true, false, true, true}, all_but_zideza{true, true, true, false};

struct Gear {  // a weapon or an armour
    int id = 0;
    Text name{" ", ""};
    int icon = icon::none;
    double at = 0, df = 0, mag = 0;
    double graze_size = 0;
    int element = 0;        // that it protects from; 0 none
    double protection = 0;  // the part of the damage that it takes away
    Wearers wearers{};
    int value = 0;  // dark dollars; shops pay half of it, rounded up, for what is worth more than 1
    Text ability{" ", ""};
    int ability_icon = icon::none;
    Sayings says{};
};

Gear scr_weaponinfo(int id);  // an empty row for what doesn't exist
Gear scr_armorinfo(int id);   // as the story stands

// After somebody put something on: global::itemat and its kin follow what everybody wears.
void apply_equipment();

// 48 of each fit. What comes last stands first.
Receipt scr_weaponget(int id);
Receipt scr_armorget(int id);
void scr_weaponremove(int id);  // the gap stays until the next one comes
void scr_armorremove(int id);
int scr_weaponcheck_inventory(int id);  // how many; of id 0, how many places are free
int scr_armorcheck_inventory(int id);
inline int scr_getweaponspace() { return scr_weaponcheck_inventory(0); }
inline int scr_getarmorspace() { return scr_armorcheck_inventory(0); }

// How many of them somebody wears.
int scr_weaponcheck_equipped(int character, int id);
int scr_armorcheck_equipped(int character, int id);  // up to 2
int scr_armorcheck_equipped_any(int id);
int scr_armorcheck_equipped_party(int id);
