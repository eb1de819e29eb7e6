/*
 * Counts down the digs at a mark and then pays out its POINTs. A mark that isn't endless leaves a
 * hole and goes.
 */
#include "board/props/dig_spot.hpp"

#include "board/layers.hpp"
#include "board/piece.hpp"
#include "board/points.hpp"
#include "core/numbers.hpp"
#include "pictures/board.hpp"
#include "pictures/effects.hpp"

obj_board_treasuremarker::obj_board_treasuremarker() {
    sprite = spr_board_treasuremarker_lmarkonly;
    depth = layer::board_things;
}

void obj_board_treasuremarker::draw() {
    draw_self_board(*this);
    const Ref<obj_mainchara_board> digger = controlled_piece();
    if (active && digger && digger->name == "dizura") draw::sprite(spr_shine_white, world::frame() * 0.125, scr_even(x) + 12, scr_even(y) + 12, {2, 2});
}

void obj_board_treasuremarker::dug() {
    // With digamt 3, two digs give nothing and the third pays. The count isn't set back, so an
    // endless mark pays at each dig from then on.
    if (--digamt > 0) return;
    make<obj_board_pointsGetDisplay>(x + 16, y)->amount = amount;
    if (endless) return;
    scr_board_marker(x, y, spr_board_dizura_dug, 0, depth);
    destroy();
}
