// How an enemy looks that runs about on a board. It stands in the enemy's own file:
//
//     const BoardLook lint{70, {spr_board_lint}};
//
// The number is the monster's type; an encounter looks like the first who fights in it.
#pragma once

#include "engine/draw.hpp"

struct BoardLook {
    struct Pictures {
        Sprite down{}, right{}, up{}, left{};  // without the others it always shows the first
    };
    BoardLook(int monster, const Pictures&);
};
Sprite board_look(int encounter, double direction);
