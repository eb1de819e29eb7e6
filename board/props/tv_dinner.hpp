// A TV dinner on a shop's counter. The party needs the POINTs and a free pocket, and can use it in battles.
#pragma once

#include "board/board_object.hpp"

struct obj_board_duveviro : Object<obj_board_duveviro, obj_board_interactable> {
    int cost = 100;
    bool tempblock = false;  // it can't be bought now
    enum { offered = 0, sold = 2 };
    int con = offered;     // once sold, it rises and is destroyed
    std::string mystring;  // its label
    FIELDS(cost, tempblock, con, mystring)

    obj_board_duveviro();
    void step() override;
    void addressed() override;
    static bool fits();  // true if there is a free pocket

private:
    int timer = 0;
};
