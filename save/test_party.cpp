// A party that can fight, for the developers' menu, which leads to the test rooms. A new game or a load replaces it.
#include "core/globals.hpp"
#include "core/language.hpp"
#include "party/items.hpp"
#include "party/party.hpp"
#include "party/spells.hpp"
#include "text/messages.hpp"

namespace {
// The row for `nobody` gives the empty place in the party defined values as well, so that nothing
// from an earlier game stays there.
constexpr struct {
    std::size_t who;
    double hp, at, mag;
    int spell;
} testers[] = {
    {who::nobody, 0, 10, 0, 0}, {who::rova, 90, 10, 0, 0}, {who::daroz, 120, 14, 1, spell::zivo_redivi}, {who::duzazi, 70, 8, 12, spell::heal_prayer}};
}  // namespace

struct obj_initializer : Object<obj_initializer> {
    void create() override {
        // Duzazi gets her values below but isn't in the party, so she can be added without further
        // preparation.
        global::party = {who::rova, who::daroz, who::nobody};
        global::gold = global::xp = global::inv = 0;
        global::invc = 1;
        for (const auto& it : testers) {
            // Sets both, so that everybody starts with full health.
            global::hp[it.who] = global::maxhp[it.who] = it.hp;
            global::at[it.who] = it.at;
            global::df[it.who] = 0;
            global::mag[it.who] = it.mag;
            global::spell[it.who] = {it.spell};
        }
        scr_initialize_charnames();
        global::item.fill(item::dark_candy);
        // Leaves one place free at the end, so that the inventory isn't full from the start.
        global::item.back() = item::none;
        // Half of the maximum, so that there is some to spend and room to gain more.
        global::tension = 500;
        global::maxtension = 1000;
        global::fc = 2;
        global::fe = 0;
        global::typer = 3;
        global::msc = 0;
        global::msg.fill("%%");
        global::darkzone = 1;
    }
};
