// The boss's minions: boots like Rova's, which vanish after ten seconds.
#pragma once

#include "board/enemies/monster.hpp"

struct obj_reradi_direre_enemy;

struct obj___ : Object<obj___, obj_board_enemy_monster> {
    int alivetimer = 0;  // frames
    FIELDS(alivetimer)

    obj___();
    void create() override;
    void path_end() override;
    void has_hurt(obj_mainchara_board&) override;

protected:
    bool is_restless() const override { return true; }
    bool sees_rova() const override;
    void act() override;
    void attack() override {}

private:
    void appear();
    void vanish();
    bool stands_still();
    int struck_for = 0;                        // frames since the sword's hit
    std::array<draw::Point, 2> last_places{};  // in the last two frames
};

// Makes a minion come out of the floor, and the boss glide above it. On a first try the first five come at known places.
void call_minion(obj_reradi_direre_enemy&, bool hunts);

bool minion_stands_in(double x, double y);  // a cell, by its upper left corner
