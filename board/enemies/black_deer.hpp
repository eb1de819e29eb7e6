// Mirrors each of Rova's steps in the opposite direction, and slips around corners as he does.
#pragma once

#include "board/enemies/creature.hpp"

struct obj_board_enemy_black_deer : Object<obj_board_enemy_black_deer, obj_board_enemy_parent> {
    obj_board_enemy_black_deer();
    void create() override;
    void be_mortal();  // from now on, also at the next visits

protected:
    void act() override;
    void attack() override { active_hitbox = false; }
    Box field() const override;

private:
    void go(double dx, double dy);
    bool slips_round(double dx, double dy);
    double rova_x = 0, rova_y = 0;  // Rova's place in the last frame
};
