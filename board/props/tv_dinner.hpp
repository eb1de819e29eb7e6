// A TV dinner on a shop's counter: who has the POINTs, and a pocket, takes it along into the battles.
#pragma once

#include "board/board_object.hpp"

struct obj_board_duveviro : Object<obj_board_duveviro, obj_board_interactable> {
    int cost = 100;
    bool tempblock = false;  // it isn't sold now
    enum { offered = 0, sold = 2 };
    int con = offered;     // once sold it rises and is gone
    std::string mystring;  // its label
    FIELDS(cost, tempblock, con, mystring)

    obj_board_duveviro();
    void step() override;
    void addressed() override;
    static bool fits();  // into a pocket

private:
    int timer = 0;
};
