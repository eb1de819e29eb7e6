// A dry basin, three cells wide and two high. Each tear that ends in it raises its water, and it leaks: only somebody who can't stop crying fills it.
#pragma once

#include "board/board_object.hpp"

struct obj_dw_b3bs_idcardpuzzle_pond : Object<obj_dw_b3bs_idcardpuzzle_pond, obj_board_parent> {
    static constexpr int columns = 3, rows = 2, full = 42;
    int amt = 0;  // of `full`
    FIELDS(amt)

    obj_dw_b3bs_idcardpuzzle_pond();
    void step() override;
    void draw() override;
    bool is_full() const { return amt >= full; }
    void fill() { amt = full; }  // as it was left

private:
    std::vector<Ref<>> tears;    // above it
    int dry_for = 0, timer = 0;  // frames
    double ripples = 0;
};
