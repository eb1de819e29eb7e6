/*
 * Makes one tear on each side, just in front of the figure; they start upwards and outwards, are
 * pulled down by gravity, and are given 16 frames to live.
 */
#include "board/tears.hpp"

#include "board/effects.hpp"
#include "core/timed.hpp"
#include "pictures/board_pieces.hpp"

void shed_tears(const Instance& who, draw::Point right, draw::Point left) {
    constexpr int falls_for = 16;  // frames
    for (const int side : {1, -1}) {
        const draw::Point from = side > 0 ? right : left;
        const Ref<obj_board_crytear> tear = make<obj_board_crytear>(who.x + from.x, who.y + from.y);
        tear->sprite = spr_board_tear;
        tear->colour = rgb(90, 206, 222);
        tear->depth = who.depth - 1;
        tear->gravity = 0.4, tear->vspeed = -2, tear->hspeed = 2 * side;
        scr_doom(tear, falls_for);
    }
}
