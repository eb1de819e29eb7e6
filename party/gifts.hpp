// Things of any kind, for chests, prizes and shops. The kinds: "item", "weapon", "armor", "key", "money",
// "points" of the show.
#pragma once

#include <string>
#include <string_view>

#include "party/bags.hpp"

Receipt scr_itemget_anytype(int id, std::string_view kind);  // for money and points, `id` is the amount
bool is_anytype(int id, std::string_view kind);              // true if the thing exists, or if `id` is 0
void scr_itemremove_anytype(int id, std::string_view kind);  // not money or points

// Gives a thing, and returns a message that says what was received or why not.
//     const Gift gift = scr_itemget_anytype_text(8, "item");
//     msgnext(gift.message);
//     if (!gift.noroom) ...                                   the chest is empty now
struct Gift : Receipt {
    std::string message, itemname, place;  // place: the name of its bag
};
Gift scr_itemget_anytype_text(int id, std::string_view kind, std::string_view ending = "/%");
