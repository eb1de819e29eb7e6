/*
 * Gives, takes and names things of different kinds through one table. Each row of kinds pairs a
 * word with the functions for that kind, so the public functions only look up the row and call
 * through it. A new kind needs a new row and no other change here. An unknown word does nothing
 * and yields an empty result.
 */
#include "party/gifts.hpp"

#include "core/globals.hpp"
#include "flags/show.hpp"
#include "party/equipment.hpp"
#include "party/items.hpp"
#include "party/keyitems.hpp"
#include "text/messages.hpp"

namespace {

// The score stops here: 9990 points and a gift of 20 make 9999, and the rest is lost.
constexpr double most_points = 9999;

// The members are plain function pointers, so the lambdas in the table can't capture anything. For
// money and points, the id parameter carries the amount.
struct Kind {
    std::string_view word;
    Text place;  // name of its bag, for the message
    std::string (*name)(int id);
    Receipt (*give)(int id);
    void (*take)(int id);
};
// clang-format off
constexpr Kind kinds[] = {
    {"item", {"ITEMs", "received_items"}, [](int id) { return scr_iteminfo(id).name(); }, scr_itemget, [](int id) { scr_itemremove(id); }},
    {"weapon", {"WEAPONs", "received_weapons"}, [](int id) { return scr_weaponinfo(id).name(); }, scr_weaponget, scr_weaponremove},
    {"armor", {"ARMORs", "received_armors"}, [](int id) { return scr_armorinfo(id).name(); }, scr_armorget, scr_armorremove},
    {"key", {"KEY ITEMs", "received_key_items"}, [](int id) { return scr_keyiteminfo(id).name; }, scr_keyitemget, [](int id) { scr_keyitemremove(id); }},
    {"money", {"MONEY HOLE", "received_money_hole"}, [](int amount) { return stringsetsubloc("~1 Dark Dollars", "received_dark_dollars", amount); },
     [](int amount) { return global::gold += amount, Receipt(); }, [](int) {}},
    {"points", {"SCORE", "received_score"}, [](int amount) { return stringsetsubloc("~1 POINTs", "received_points", amount); },
     [](int amount) { return global::flag[flag_points] = std::min(global::flag[flag_points] + amount, most_points), Receipt(); }, [](int) {}},
};
// clang-format on
constexpr Text storage{"STORAGE", "received_storage"};

const Kind* kind_named(std::string_view word) {
    const Kind* kind = std::ranges::find(kinds, word, &Kind::word);
    return kind == std::end(kinds) ? nullptr : kind;
}

}  // namespace

Receipt scr_itemget_anytype(int id, std::string_view kind) {
    const Kind* known = kind_named(kind);
    // For an unknown kind noroom is false too, although nothing was given.
    return known ? known->give(id) : Receipt();
}

bool is_anytype(int id, std::string_view kind) {
    const Kind* known = kind_named(kind);
    // A thing exists if its name differs from that of id 0. This relies on unknown ids having the
    // same name as id 0.
    return known && (id == 0 || known->name(id) != known->name(0));
}

void scr_itemremove_anytype(int id, std::string_view kind) {
    if (const Kind* known = kind_named(kind)) known->take(id);
}

Gift scr_itemget_anytype_text(int id, std::string_view kind, std::string_view ending) {
    const Kind* known = kind_named(kind);
    if (!known) return {};
    // Must come first: only the receipt tells whether the thing went to the bag, went to the
    // storage or found no room, and the message depends on that.
    const Receipt receipt = known->give(id);
    const std::string name = known->name(id), place = receipt.pocketed ? storage() : known->place();
    const std::string message = receipt.noroom ? stringsetsubloc("* (You have too many \\cY~2\\cW to take \\cY~1\\c0.)", "received_no_room", name, place)
                                               : stringsetsubloc("* (\\cY~1\\cW was added to your \\cY~2\\cW.)", "received", name, place);
    return {receipt, message + std::string(ending), name, place};
}
