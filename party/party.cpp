/*
 * Holds the state of the party and its starting values, and answers questions about the members.
 * One table has a row of starting values per character, from which the arrays by character are
 * filled when the program starts. The names aren't part of that: they stay empty until
 * `scr_initialize_charnames` is called. `party` holds character ids by slot, while hit points,
 * equipment and spells are found by the id itself.
 */
#include "party/party.hpp"

#include "core/language.hpp"
#include "engine/engine.hpp"
#include "party/equipment.hpp"
#include "party/keyitems.hpp"
#include "party/lightitems.hpp"
#include "party/spells.hpp"

namespace global {

std::array<int, 3> party{who::rova, 0, 0};

}  // namespace global

// The values at the chapter's start. Ids without a row have those of `usual`.
namespace {

struct Start {
    int id;
    double hp, maxhp, at, df, mag;
    int weapon, armor1, armor2;
    std::array<int, 12> spells;
};
// For ids that have no row below. `each_starts_with` fills a whole array with these values first.
constexpr Start usual{0, 200, 250, 10, 2, 0, weapon::wood_blade, armor::none, armor::none, {}};
// A row is found by its `id` and not by its position, so the order is free. Spell places that
// aren't named are 0.
constexpr Start starts[] = {
    {who::nobody, 0, 0, 10, 2, 0, weapon::none, armor::none, armor::none, {}},
    {who::rova, 160, 160, 14, 2, 0, weapon::mecha_saber, armor::amber_card, armor::glow_wrist, {spell::act}},
    {who::daroz, 190, 190, 18, 2, 2, weapon::auto_axe, armor::amber_card, armor::glow_wrist, {spell::zivo_redivi, spell::ultra_heal}},
    {who::duzazi, 140, 140, 12, 2, 11, weapon::fiber_scarf, armor::amber_card, armor::glow_wrist, {spell::pacify, spell::heal_prayer}},
    {who::zideza, 200, 250, 10, 2, 0, weapon::wood_blade, armor::none, armor::none, {spell::heal_prayer, spell::sleep_mist, spell::ice_shock}},
};

// Builds the array of one value, which the pointer to a member picks from the rows.
// `&Start::maxhp` gives 190 for Daroz, and 250 for an id without a row. Each `id` must be a valid
// index into the array.
template <class T>
global::PerCharacter<T> each_starts_with(T Start::*value) {
    global::PerCharacter<T> all;
    all.fill(usual.*value);
    for (const Start& start : starts) all[static_cast<std::size_t>(start.id)] = start.*value;
    return all;
}

}  // namespace

namespace global {

// `guts` has no column in the table and starts at 0 for everyone.
PerCharacter<double> hp = each_starts_with(&Start::hp), maxhp = each_starts_with(&Start::maxhp), at = each_starts_with(&Start::at),
                     df = each_starts_with(&Start::df), mag = each_starts_with(&Start::mag), guts{};
PerCharacter<int> charweapon = each_starts_with(&Start::weapon), chararmor1 = each_starts_with(&Start::armor1), chararmor2 = each_starts_with(&Start::armor2),
                  weaponstyle{};
PerCharacter<std::string> charname;
PerCharacter<std::array<int, 12>> spell = each_starts_with(&Start::spells);
Bonus itemat{}, itemdf{}, itemmag{}, itembolts{}, itemgrazeamt{}, itemgrazesize{}, itemboltspeed{}, itemspecial{}, itemelement{}, itemelementamount{};

// Just the first key item is given, and the other places start at 0. `phone` below works the same
// way.
std::array<int, 13> item{}, keyitem{key::cell_phone};
std::array<int, 49> weapon{}, armor{};
std::array<int, 72> pocketitem{};
double gold = 0, xp = 0, lv = 1;
double tension = 0, maxtension = 250, inv = 0, invc = 1, boltspeed = 100, grazeamt = 100, grazesize = 100;
std::array<double, 3> battledf{};
double heartx = 312, hearty = 162;  // the middle of the soul's box

std::string truename, townname, lcharname;
std::array<std::string, 7> othername;
int lweapon = light::pencil, larmor = light::bandage;
double lxp = 0, llv = 1, lgold = 2, lhp = 20, lmaxhp = 20, lat = 10, ldf = 10, lwstrength = 1, ladef = 0;
std::array<int, 9> litem{}, phone{light::home};

GLOBALS(party, hp, maxhp, at, df, mag, guts, charweapon, chararmor1, chararmor2, weaponstyle, charname, spell, itemat, itemdf, itemmag, itembolts, itemgrazeamt,
        itemgrazesize, itemboltspeed, itemspecial, itemelement, itemelementamount, item, keyitem, weapon, armor, pocketitem, gold, xp, lv, tension, maxtension,
        inv, invc, boltspeed, grazeamt, grazesize, battledf, heartx, hearty, truename, townname, lcharname, othername, lweapon, larmor, lxp, llv, lgold, lhp,
        lmaxhp, lat, ldf, lwstrength, ladef, litem, phone)

}  // namespace global

// The character's own defence plus the bonuses of three pieces of equipment. A defence of 2 with
// bonuses of 0, 1 and 1 gives 4.
double defence_of(int character) {
    const auto id = static_cast<std::size_t>(character);
    return global::df[id] + global::itemdf[id][0] + global::itemdf[id][1] + global::itemdf[id][2];
}

void scr_initialize_charnames() {
    // Comes first, because the list below takes Rova's name from it.
    global::lcharname = stringsetloc("Rova", "charname_rova");
    // In the order of the character ids. Place 0 belongs to nobody and holds a space.
    global::charname = {" ", global::lcharname, stringsetloc("Daroz", "charname_daroz"), stringsetloc("Duzazi", "charname_duzazi"),
                        stringsetloc("Zideza", "charname_zideza")};
}

// Returns the slot of the character, or -1 if it isn't in the party. Test for -1 before using the
// result as an index.
int scr_findchar(int character) {
    const auto place = std::find(global::party.begin(), global::party.end(), character);
    return place == global::party.end() ? -1 : static_cast<int>(place - global::party.begin());
}
bool scr_havechar(int character) { return scr_findchar(character) != -1; }
