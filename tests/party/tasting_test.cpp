// Each member of the party tries each item. To read the remarks: `mossgrove-tests --no-skip -tc="*reading*"`
#include <doctest/doctest.h>

#include <filesystem>

#include "core/globals.hpp"
#include "fonts.hpp"
#include "party/equipment.hpp"
#include "party/gear_tables.hpp"
#include "party/item_table.hpp"
#include "party/item_use.hpp"
#include "party/items.hpp"
#include "party/keyitems.hpp"
#include "party/menu/field_menu.hpp"
#include "party/panel.hpp"
#include "tests/frame.hpp"
#include "text/dialoguer.hpp"
#include "text/messages.hpp"

namespace {

// Far below the maximum of 1000 set in sit_down(), so that healing shows in full instead of being
// cut off at the maximum.
constexpr double hp_before = 50;
constexpr double box_width = 212, about_width = 600, effect_width = 140;  // pixels for remarks, descriptions and effects

// Sets up a party that can use items outside a battle. `world` is declared before `menu` because
// members are constructed in that order, and the menu object is made inside the world. The
// destructor's body resets the globals while both still exist.
struct Tasting {
    TestWorld world;
    Ref<obj_darkcontroller> menu = make<obj_darkcontroller>();

    Tasting() {
        draw::close();
        draw::open(draw::Renderer::null, "test", built_assets());  // with the real fonts
        scr_initialize_charnames();
        global::darkzone = 1;
    }
    ~Tasting() { globals::reset(); }

    // Called before each use of an item: it puts everybody's HP back to 50, so that the change
    // found by answers() comes from that item alone. Only the third seat varies.
    void sit_down(int third) {
        k_d();
        global::interact = player_is::in_the_menu;
        global::party = {who::rova, who::daroz, third};
        global::hp.fill(hp_before);
        global::maxhp.fill(1000);
        world.run();
    }
    // Reads what scr_itemuse() left behind: the change in HP since sit_down(), the remarks, and
    // the first message if a dialogue is open. HP of 90 gives "+40"; an unchanged value isn't
    // printed.
    static std::string answers(const ItemUse& use) {
        std::string all;
        for (std::size_t slot = 0; slot < 3; slot++) {
            // Remarks are stored by seat, but HP and names by character, so the seat has to be
            // translated first.
            const auto who = static_cast<std::size_t>(global::party[slot]);
            const double change = global::hp[who] - hp_before;
            if (change > 0 || change < 0) all += fmt::format("  {} {:+}", global::charname[who], change);
            if (!use.remarks[slot].empty()) all += fmt::format("  {}: {}", global::charname[who], use.remarks[slot]);
        }
        return d_ex() ? all + "  " + global::msg[0] : all;
    }
};

// Allows two lines, since one line break is the maximum. The font is set before measuring, because
// the width depends on the current one.
void check_about(const std::string& about) {
    INFO(about);
    draw::state().font = fnt_mainbig;
    const std::string lines = string_hash_to_newline_ex(about);
    CHECK(std::ranges::count(lines, '\n') <= 1);
    CHECK(draw::text_width(lines) <= about_width);
}
// Allows three lines in a narrower box than check_about(). An item that is used up also needs a
// text for battle, unless it is one of the tension items.
void check_effect(const Item& it) {
    const std::string effect = it.effect();
    INFO(effect);
    draw::state().font = fnt_mainbig;
    const std::string lines = string_hash_to_newline_ex(effect);
    CHECK(std::ranges::count(lines, '\n') <= 2);
    CHECK(draw::text_width(lines) <= effect_width);
    // Relies on the tension items having consecutive ids; another item numbered between these two
    // would be excused as well.
    const bool is_tension = it.id >= item::tension_bit && it.id <= item::tension_max;  // they work at once, without a message
    CHECK_MESSAGE((!it.used_up || is_tension || !it.used().empty()), it.name(), " has no `used`, the text for its use in a battle");
}
void check_remark(const std::string& remark) {
    INFO(remark);
    draw::state().font = fnt_main;
    CHECK(draw::text_width(remark) <= box_width);
}

}  // namespace

// Prints and checks nothing, so it is skipped unless asked for.
TEST_CASE("reading: each member of the party tries each item" * doctest::skip()) {
    Tasting tasting;
    for (const Item& row : item_table) {
        const int id = row.id;
        const Item it = scr_iteminfo(id);
        fmt::print("\n{}: {}\n", it.name(), it.says.about());
        // An item for one member is tried four times: by the three seats, then by Zideza, who
        // takes over the third seat. For eater 3, min(3, 2) picks seat 2 again.
        const int eaters = it.target == Target::member ? 4 : 1;
        for (int eater = 0; eater < eaters; eater++) {
            tasting.sit_down(eater == 3 ? who::zideza : who::duzazi);
            global::charselect = it.target == Target::party ? everybody_picked : std::min(eater, 2);
            fmt::print("   {}\n", Tasting::answers(scr_itemuse(id)));
        }
        // An item for the whole party has had one round with Duzazi in the third seat. This second
        // round lets Zideza remark on it too.
        if (it.target != Target::party) continue;
        tasting.sit_down(who::zideza);
        global::charselect = everybody_picked;
        fmt::print("   {}\n", Tasting::answers(scr_itemuse(id)));
    }
    for (int id = key::cell_phone; id <= key::dizura_con; id++) fmt::print("\n{}: {}", scr_keyiteminfo(id).name, scr_keyiteminfo(id).about);
    const auto read = [](const Gear& it) {
        fmt::print("\n{}: {}\n   Daroz: {}\n   Duzazi: {}\n   Zideza: {}\n", it.name(), it.says.about(), it.says.daroz(), it.says.duzazi(), it.says.zideza());
    };
    fmt::print("\n");
    for (const Gear& it : weapon_table) read(scr_weaponinfo(it.id));
    for (const Gear& it : armor_table) read(scr_armorinfo(it.id));
}

TEST_CASE("descriptions and remarks about items fit their boxes, and have keys of their own") {
    Tasting tasting;
    // Holds views and not copies, so the keys and texts behind them must stay alive until the test
    // ends.
    std::map<std::string_view, std::string_view> keys;
    const auto check_key = [&](const Text& text) {
        // emplace() keeps an existing entry, so `owner` is the first text seen with this key.
        // Sharing a key is fine if the English text is the same, and an empty key is ignored.
        const auto [owner, is_new] = keys.emplace(text.key, text.english);
        CHECK_MESSAGE((text.key.empty() || is_new || owner->second == text.english), text.key, " has two texts");
    };
    const auto check = [&](const Sayings& says) {
        check_key(says.about);
        check_about(says.about());
        for (const int who : {who::daroz, who::duzazi, who::zideza}) {
            check_key(says.by(who));
            check_remark(says.by(who)());
        }
    };
    for (const Item& it : item_table) {
        // Looks the item up by id, so that what scr_iteminfo() returns is tested and not the bare
        // row of the table.
        check(scr_iteminfo(it.id).says);
        check_effect(scr_iteminfo(it.id));
    }
    for (const Gear& it : weapon_table) check(scr_weaponinfo(it.id).says);
    for (const Gear& it : armor_table) check(scr_armorinfo(it.id).says);
    for (int id = key::none; id <= key::dizura_con; id++) check_about(scr_keyiteminfo(id).about);
}
