// An invisible spawner. It makes its enemy whenever the party comes to its screen, until this enemy is beaten.
//
//     c sand obj_board_enemy_spawner frame=4 type=1      the kind, and which one of it
//
// A kind is declared in the enemy's own file:
//
//     const Spawns flower{4, [](obj_board_enemy_spawner& from) { return make<obj_board_enemy_yellowflower>(from.x, from.y).handle(); }};
#pragma once

#include "board/board_object.hpp"

struct obj_board_enemy_spawner : Object<obj_board_enemy_spawner, obj_board_parent> {
    static constexpr int ice_block = 20;  // the kind that replaces a frozen enemy
    int type = 0;
    FIELDS(type)

    obj_board_enemy_spawner() { visible = false; }
    void arrived() override;
};

struct Spawns {
    using Make = Handle (*)(obj_board_enemy_spawner&);
    static constexpr int any = -1;
    Spawns(int kind, Make, int type = any);  // an entry with a type has priority over one without
};
