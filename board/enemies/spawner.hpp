// Where enemies come from: unseen, it makes its enemy whenever the party comes to its screen, until that one is beaten.
//
//     c sand obj_board_enemy_spawner frame=4 type=1      the kind, and which one of it
//
// What a kind is stands in the enemy's own file:
//
//     const Spawns flower{4, [](obj_board_enemy_spawner& from) { return make<obj_board_enemy_yellowflower>(from.x, from.y).handle(); }};
#pragma once

#include "board/board_object.hpp"

struct obj_board_enemy_spawner : Object<obj_board_enemy_spawner, obj_board_parent> {
    static constexpr int ice_block = 20;  // the kind that stands where an enemy was frozen
    int type = 0;
    FIELDS(type)

    obj_board_enemy_spawner() { visible = false; }
    void arrived() override;
};

struct Spawns {
    using Make = Handle (*)(obj_board_enemy_spawner&);
    static constexpr int any = -1;
    Spawns(int kind, Make, int type = any);  // with a type: it comes before those without
};
