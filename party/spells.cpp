/*
 * Holds the table of spells and answers what a spell costs now, whether it can be cast in the
 * field and who knows it. scr_spellinfo copies a row and adjusts its cost to equipment and earlier
 * casts; usable() then compares that cost with the party's tension, so it has to be called on such
 * a copy to respect the discounts. scr_spellget fills the characters' lists, in which 0 marks a
 * free place.
 */
#include "party/spells.hpp"

#include "party/party.hpp"

#include "core/globals.hpp"
#include "flags/party.hpp"
#include "party/equipment.hpp"
#include "party/healing.hpp"
#include "party/panel.hpp"

namespace global {
// One entry for each id from 0 to ultra_heal, which is 11; a further spell needs a longer array,
// or usable() reads past its end.
std::array<int, 12> spellusable{};
GLOBALS(spellusable)
}  // namespace global

namespace {

// Brash Sword and Zivo Redivi share these two texts, so a change here shows in both.
constexpr Text brash_damage{"Brash#Damage#", "spell_brash_effect"};
constexpr Text brash_about{"Deals moderate Rude-elemental damage to#one foe. Depends on Attack & Magic.", "spell_brash_about"};

// clang-format off
constexpr Spell spells[] = {
    {0, {" ", ""}, {" ", ""}, {"None", "spell_none_effect"}, {" ", ""}, SpellTarget::nobody, -1},
    {spell::brash_sword, {"Brash Sword", "spell_brash_sword"}, {"BrashSword", "spell_brash_sword_in_menu"}, brash_damage, brash_about, SpellTarget::enemy, 125},
    {spell::heal_prayer, {"Heal Prayer", "spell_heal_prayer"}, {"Heal Prayer", "spell_heal_prayer_in_menu"}, {"Heal#Ally", "spell_heal_prayer_effect"},
     {"Heavenly light restores a little HP to#one party member. Depends on Magic.", "spell_heal_prayer_about"}, SpellTarget::member, 80},
    {spell::pacify, {"Pacify", "spell_pacify"}, {"Pacify", "spell_pacify_in_menu"}, {"Spare#TIRED foe", "spell_pacify_effect"},
     {"SPARE a tired enemy by putting them to sleep.", "spell_pacify_about"}, SpellTarget::enemy, 40},
    {spell::zivo_redivi, {"Zivo Redivi", "spell_zivo_redivi"}, {"Zivo Redivi", "spell_zivo_redivi_in_menu"}, brash_damage, brash_about, SpellTarget::enemy, 125},
    {spell::red_buster, {"Red Buster", "spell_red_buster"}, {"Red Buster", "spell_red_buster_in_menu"}, {"Red#Damage#", "spell_red_buster_effect"}, {" ", ""}, SpellTarget::enemy, 0},
    {spell::dual_heal, {"Dual Heal", "spell_dual_heal"}, {"Dual Heal", "spell_dual_heal_in_menu"}, {"Heal All#30 HP", "spell_dual_heal_effect"}, {" ", ""}, SpellTarget::nobody, 0},
    {spell::act, {"ACT", "spell_act"}, {"ACT", "spell_act_in_menu"}, {"Use#action", "spell_act_effect"},
     {"Many different skills.#It has nothing to do with magic.", "spell_act_about"}, SpellTarget::nobody, 0},
    {spell::sleep_mist, {"SleepMist", "spell_sleep_mist"}, {"Sleep Mist", "spell_sleep_mist_in_menu"}, {"Spare#TIRED foes", "spell_sleep_mist_effect"},
     {"A cold mist sweeps through,#sparing all TIRED enemies.", "spell_sleep_mist_about"}, SpellTarget::nobody, 80},
    {spell::ice_shock, {"IceShock", "spell_ice_shock"}, {"IceShock", "spell_ice_shock_in_menu"}, {"Damage#w/ ICE", "spell_ice_shock_effect"},
     {"Deals magical ICE damage to#one enemy.", "spell_ice_shock_about"}, SpellTarget::enemy, 40},
    {spell::frost_fall, {"FrostFall", "spell_frost_fall"}, {"FrostFall", "spell_frost_fall_in_menu"}, {"Fatal", "spell_frost_fall_effect"},
     {"Deals the fatal damage to#all of the enemies.", "spell_frost_fall_about"}, SpellTarget::nobody, 500},
    {spell::ultra_heal, {"UltraHeal", "spell_ultra_heal"}, {"UltraHeal", "spell_ultra_heal_in_menu"}, {"Best#healing", "spell_ultra_heal_effect"},
     {"An awesome healing spell.#... right?", "spell_ultra_heal_about"}, SpellTarget::member, 225},
};
// clang-format on

constexpr double zivo_redivi_with_its_ax = 100;
constexpr double discount_per_cast = 2.5;  // by which each cast lowers the cost

}  // namespace

// The test of the id comes first because an empty row has id 0 and stands for no spell. A cost
// equal to the tension is still enough.
bool Spell::usable() const { return id > 0 && global::spellusable[static_cast<std::size_t>(id)] == 1 && global::tension >= cost; }

void scr_spell_overworld(int id) {
    constexpr double heals = 100;
    // Other ids do nothing here.
    if (id == spell::heal_prayer) scr_healitem(global::charselect, heals);
}

Spell scr_spellinfo(int id) {
    const auto found = std::ranges::find(spells, id, &Spell::id);
    // The default Spell has id 0 and a cost of -1, so usable() is false for it.
    if (found == std::end(spells)) return {};
    // A copy, because the table is constant; the changes below hold for this one answer and are
    // worked out anew each time.
    Spell it = *found;
    if (id == spell::zivo_redivi && scr_weaponcheck_equipped(who::daroz, weapon::zudezazidod)) it.cost = zivo_redivi_with_its_ax;
    // IceShock falls from 40 to 20 and FrostFall from 500 to 250. As 250 is 100% TP, FrostFall can
    // be paid only with the ring.
    if ((id == spell::ice_shock || id == spell::frost_fall) && scr_weaponcheck_equipped(who::zideza, weapon::thorn_ring)) it.cost /= 2;
    // The whole discount is rounded, not that of each cast, so rounding errors don't add up.
    // Halves round away from zero: one cast takes off 3 and leaves 222, two take off 5 and leave
    // 220.
    if (id == spell::ultra_heal) it.cost -= std::round(discount_per_cast * global::flag[flag_ultra_heals_cast]);
    return it;
}

void scr_spellget(int character, int id) {
    auto& known = global::spell[static_cast<std::size_t>(character)];
    // Without this, a spell taught twice would fill two places.
    if (std::ranges::find(known, id) != known.end()) return;
    // Takes the first free place. If there is none, the list stays as it is and the caller isn't
    // told.
    if (const auto free = std::ranges::find(known, 0); free != known.end()) *free = id;
}
