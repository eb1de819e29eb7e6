// A dry basin, three cells wide and two high. Each tear that falls into it raises the water, but it leaks.
// Only a piece that cries all the time can fill it.
#pragma once

#include "board/board_object.hpp"

struct obj_dw_b3bs_idcardpuzzle_pond : Object<obj_dw_b3bs_idcardpuzzle_pond, obj_board_parent> {
    static constexpr int columns = 3, rows = 2, full = 42;
    int amt = 0;  // water level, 0 to `full`
    FIELDS(amt)

    obj_dw_b3bs_idcardpuzzle_pond();
    void step() override;
    void draw() override;
    bool is_full() const { return amt >= full; }
    void fill() { amt = full; }  // for a basin that was filled on an earlier visit

private:
    std::vector<Ref<>> tears;    // tears above the basin
    int dry_for = 0, timer = 0;  // frames
    double ripples = 0;
};
