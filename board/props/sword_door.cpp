// An invisible door that only a sword opens. Without the sword route it doesn't exist.
#include "board/enemies/creature.hpp"
#include "board/layers.hpp"
#include "core/globals.hpp"
#include "flags/show.hpp"
#include "pictures/board.hpp"

struct obj_board_pc2_sworddoor : Object<obj_board_pc2_sworddoor, obj_board_solid> {
    obj_board_pc2_sworddoor() { depth = layer::board_doorways - 1; }
    void create() override {
        if (global::flag[flag_sword_route] == 0) destroy();
    }
    void struck(int /*swordlv*/) override {
        board_splash(*this);
        scr_board_marker(x, y, spr_board_dizura_dug, 0, depth);
        destroy();
    }
    void destroyed() override { scr_board_gridreset(); }
};
