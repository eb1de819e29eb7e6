// Things of any kind, for chests, prizes and shops. The kinds: "item", "weapon", "armor", "key", "money",
// "points" of the show.
#pragma once

#include <string>
#include <string_view>

#include "party/bags.hpp"

Receipt scr_itemget_anytype(int id, std::string_view kind);  // of money and points, the id is the amount
bool is_anytype(int id, std::string_view kind);              // there is such a thing, or none is meant
void scr_itemremove_anytype(int id, std::string_view kind);  // not money or points

// Gives it, and says in a message what was received or why not.
//     const Gift gift = scr_itemget_anytype_text(8, "item");
//     msgnext(gift.message);
//     if (!gift.noroom) ...                                   the chest is empty now
struct Gift : Receipt {
    std::string message, itemname;
};
Gift scr_itemget_anytype_text(int id, std::string_view kind, std::string_view ending = "/%");
