// The arena's floor. It brightens with each of the boss's phases, from the upper left corner to the lower right one,
// and the light in the room changes with it.
#pragma once

#include <array>

#include "board/board_object.hpp"
#include "core/sequence.hpp"

struct obj_reradi_direre_bg : Object<obj_reradi_direre_bg, obj_board_parent> {
    obj_reradi_direre_bg();
    void step() override { change.step(); }
    void draw() override;

    void sweep() { change = brighten_by_diagonals(); }
    void brighten();  // the whole floor at once

private:
    Sequence brighten_by_diagonals();
    void light_room();
    Sequence change;
    std::array<std::array<int, board::columns>, board::rows> tile_grid{};
    double index = 0;
};
