// The hall of ranks: the sign with the rank, and the doors A, B and C.
#pragma once

#include <string>

#include "engine/object.hpp"

struct obj_dw_ranking_hub_sign : Object<obj_dw_ranking_hub_sign> {
    std::string board, rank;  // board "": the sign isn't drawn
    FIELDS(board, rank)

    void init_sign(const std::string& of_board, const std::string& letter);
    void draw() override;
};

struct obj_dw_ranking_door : Object<obj_dw_ranking_door> {
    void init_door(char letter, bool unlocked);
};
