#include "board/props/dig_spot.hpp"

#include "board/layers.hpp"
#include "board/points.hpp"
#include "pictures/board.hpp"

obj_board_treasuremarker::obj_board_treasuremarker() {
    sprite = spr_board_treasuremarker_lmarkonly;
    depth = layer::board_things;
}

void obj_board_treasuremarker::dug() {
    if (--digamt > 0) return;
    make<obj_board_pointsGetDisplay>(x + 16, y)->amount = amount;
    if (endless) return;
    scr_board_marker(x, y, spr_board_dizura_dug, 0, depth);
    destroy();
}
