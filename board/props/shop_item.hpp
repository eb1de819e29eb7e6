// A thing for sale. Button 1 buys it if the party has the POINTs; then it is destroyed.
//
//     $ floor obj_board_store_key cost=250
#pragma once

#include "board/tools/grab.hpp"

struct obj_board_store_key : Object<obj_board_store_key, obj_board_interactable>, BoardThrow {
    std::string mytype = "key";  // "dizura", "rozoziblock"
    int cost = 1000;
    int buffer = 0;  // frames for which it can't be bought
    FIELDS(mytype, cost, buffer)

    obj_board_store_key();
    void create() override;
    void step() override;
    void addressed() override;
    void photographed() override { buffer = 3; }

private:
    enum { offered = 0, asks = 10, answers = 12 };
    void ask();
    void hear_answer();
    void be_bought();
};
