// The sprites of an enemy that runs about on a board. They are declared in the enemy's own file:
//
//     const BoardLook lint{70, {spr_board_lint}};
//
// The number is the monster's type; an encounter looks like its first monster.
#pragma once

#include "engine/draw.hpp"

struct BoardLook {
    struct Pictures {
        Sprite down{}, right{}, up{}, left{};  // without the others, the first is always shown
    };
    BoardLook(int monster, const Pictures&);
};
Sprite board_look(int encounter, double direction);
