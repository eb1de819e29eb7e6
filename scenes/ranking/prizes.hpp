// What is in the balls of the prize machine: 13 prizes, of which most hold a fortune, and five of gold. A prize that the player has won
// for good has a flag, the others are there again at the next visit.
#pragma once

#include <optional>
#include <string_view>
#include <vector>

#include "flags/flag.hpp"
#include "text/talk.hpp"

struct Prize {
    enum Picture { gift, dizura, paper, statue, fluff };

    std::string_view kind;  // as scr_itemget_anytype knows it; "": nothing that one can carry
    int id = 0;             // of points, the amount
    Colour ball = colour::red;
    Picture picture = gift;
    std::optional<Flag> won = {};
    int balls = 1;  // so many are in the machine
    bool is_gold = false;
};
extern const std::vector<Prize> prizes;
extern const Prize consolation;  // when there is nothing else left

// Opens a box: what is to be said about it, and how it was put away.
Ref<obj_dialoguer> tell_of_prize(const Prize&, const std::string& received);
