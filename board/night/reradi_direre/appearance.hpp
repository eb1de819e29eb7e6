// The boss's appearance: eight copies of him come from all sides and become one.
#pragma once

#include "board/board_object.hpp"

struct obj_reradi_direre_enemy_intro : Object<obj_reradi_direre_enemy_intro, obj_board_parent> {
    double len = 200;  // pixels, from the middle to each of them
    FIELDS(len)

    obj_reradi_direre_enemy_intro();
    void create() override;
    void draw() override;
    void laugh();

private:
    int timer = 0;
};
