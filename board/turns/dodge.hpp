// Bullets and enemies for dodge spaces on a board with turns: a box opens for the soul, and the plants around it shoot.
#pragma once

#include "board/board_object.hpp"
#include "core/autoplay.hpp"

// A bullet that costs Rova's piece health. Its creator gives it a speed and a direction.
struct obj_board_collidebullet : Object<obj_board_collidebullet, obj_board_parent>, Hurts {
    bool still_hurts = true;
    int lifetimer = 0;
    FIELDS(still_hurts, lifetimer)

    void step() override;
    void outside_view() override { destroy(); }
    bool hurts() const override { return still_hurts; }
};

// Base class of enemies that shoot at the soul, from `begins` until `ends`.
struct obj_board_enemy_parent_old : Object<obj_board_enemy_parent_old, obj_board_parent> {
    enum { rests = 0, begins = 1, shoots = 2, ends = 3 };
    int con = rests;
    int timer = 0;
    FIELDS(con, timer)
};
