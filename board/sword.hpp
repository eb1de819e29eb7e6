// Where Rova's sword strikes. What it touches is told by struck(), once.
#pragma once

#include "board/piece.hpp"

struct obj_board_swordhitbox : Object<obj_board_swordhitbox, obj_board_parent> {
    int swordlv = 1;
    Ref<> parentid;              // who swings
    bool detectiononly = false;  // it hurts nobody
    int timer = 0;
    FIELDS(swordlv, detectiononly, timer)

    obj_board_swordhitbox();
    void step() override;
    void take_place_anew() { is_placed = false; }

private:
    void take_place();
    bool is_placed = false;
    std::vector<Ref<>> told;
};
