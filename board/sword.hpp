// The hitbox of Rova's sword. It calls struck() once for each thing that it touches.
#pragma once

#include "board/piece.hpp"

struct obj_board_swordhitbox : Object<obj_board_swordhitbox, obj_board_parent> {
    int swordlv = 1;
    Ref<> parentid;              // the piece that swings
    bool detectiononly = false;  // it strikes nothing
    int timer = 0;
    FIELDS(swordlv, detectiononly, timer)

    obj_board_swordhitbox();
    void step() override;
    void place_again() { is_placed = false; }

private:
    void take_place();
    bool is_placed = false;
    std::vector<Ref<>> already_struck;
};
