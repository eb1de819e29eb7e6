// The prizes in the balls of the machine: 13 ordinary ones and five of gold. A prize that can be won only once has a flag. The
// others are there again at the next visit.
#pragma once

#include <optional>
#include <string_view>
#include <vector>

#include "flags/flag.hpp"
#include "text/talk.hpp"

struct Prize {
    enum Picture { gift, dizura, paper, statue, fluff };

    std::string_view kind;  // for scr_itemget_anytype; "": not an item
    int id = 0;             // of points: the amount
    Colour ball = colour::red;
    Picture picture = gift;
    std::optional<Flag> won = {};
    int balls = 1;  // number of balls with this prize
    bool is_gold = false;
};
extern const std::vector<Prize> prizes;
extern const Prize consolation;  // if no other prize is left

// Opens a box with the prize's text. `received` is the message that tells where it was put.
Ref<obj_dialoguer> tell_of_prize(const Prize&, const std::string& received);
