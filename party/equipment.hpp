// Weapons and armours: their effects, and functions to carry and wear them. Save files refer to them by number.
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
    int element = 0;        // the element from which it protects; 0: none
    double protection = 0;  // share of the element's damage that it prevents
    Wearers wearers{};
    int value = 0;  // dark dollars; shops pay half of it, rounded up, for what is worth more than 1
    Text ability{" ", ""};
    int ability_icon = icon::none;
    Sayings says{};
};

Gear scr_weaponinfo(int id);  // an empty row if the id doesn't exist
Gear scr_armorinfo(int id);   // with texts that depend on the story

// Call it after a change of equipment: updates global::itemat and the other bonuses.
void apply_equipment();

// The bags hold 48 of each. New ones are added at the front.
Receipt scr_weaponget(int id);
Receipt scr_armorget(int id);
void scr_weaponremove(int id);  // its gap stays until another one is added
void scr_armorremove(int id);
int scr_weaponcheck_inventory(int id);  // number of them; with id 0: of free places
int scr_armorcheck_inventory(int id);
inline int scr_getweaponspace() { return scr_weaponcheck_inventory(0); }
inline int scr_getarmorspace() { return scr_armorcheck_inventory(0); }

// Number of them that are worn.
int scr_weaponcheck_equipped(int character, int id);
int scr_armorcheck_equipped(int character, int id);  // up to 2
int scr_armorcheck_equipped_any(int id);
int scr_armorcheck_equipped_party(int id);
