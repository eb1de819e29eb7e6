// Flies diagonally from wall to wall, and never leaves its screen. No sword stops it.
#pragma once

#include "board/hazard.hpp"

struct obj_board_enemy_bouncy : Object<obj_board_enemy_bouncy, obj_board_hazard> {
    obj_board_enemy_bouncy();
    void create() override;
    void step() override;
    void screen_shown() override { active = true; }
    void screen_left() override { destroy(); }
};
