// A flower that opens its mouth and spits at Rova. It is closed until he has a better sword.
#pragma once

#include "board/enemies/creature.hpp"

struct obj_board_enemy_yellowflower : Object<obj_board_enemy_yellowflower, obj_board_enemy_parent> {
    int bubbletimer = 0;  // it spits at 30, an aqua one at -10
    bool slow = false, is_aqua = false, is_cold = false;
    FIELDS(bubbletimer, slow)

    obj_board_enemy_yellowflower();
    void create() override;

protected:
    void attack() override;
    bool pauses_at_clink() const override { return true; }

private:
    void wake();
    void spit();
    bool is_opening() const;
    Sprite look() const;
};

// Flowers on its screen have frost on them.
struct obj_board_cold : Object<obj_board_cold, obj_board_parent> {
    obj_board_cold() { visible = false; }
};
