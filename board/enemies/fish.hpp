// A fish that swims from cell to cell, and rams Rova when he is in line with it. The silver one doesn't move until Rova
// comes near; when it falls, all lizards fall.
#pragma once

#include "board/enemies/creature.hpp"

struct obj_board_enemy_bluefish : Object<obj_board_enemy_bluefish, obj_board_enemy_parent> {
    enum Move { chooses, swims, rams, rests_on_the_spot };  // values of movecon
    bool silverfish = false;
    int silverfishcon = 0;  // 1: it has woken
    FIELDS(silverfish, silverfishcon)

    obj_board_enemy_bluefish();
    void create() override;
    void destroyed() override;

protected:
    bool skips_frame() override;
    void act() override;
    void attack() override;
    bool pauses_at_clink() const override { return true; }
    bool is_wall(double at_x, double at_y) const override;
    Box field() const override;

private:
    void look_about();
    void swim();
    void ram();
    void rest_a_while();
    void turn_to_rova();
    bool sees_rova() const;
    void begin_to_ram();
    bool lives_in_river = false;
    int in_sight = 0, rest = 0;  // steps
};
