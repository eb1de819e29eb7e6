// Boots like Rova's, and in them as much of Rova as was worn out. The mantle calls them; after ten seconds they are empty.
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
    int struck_for = 0;  // frames since the sword
};

// Out of the floor, and he glides above it. On a first try the first five come at known places.
void call_minion(obj_reradi_direre_enemy&, bool hunts);
