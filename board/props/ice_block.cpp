/*
 * Makes blocks of ice on the board's grid, and breaks one that shuts Rova in. Once a block has
 * come to rest, it looks for a way from her to the screen's edge, first on the grid as it is and
 * then on a copy without the block. Only if the block makes the difference does it burst into
 * shards.
 */
#include "board/props/ice_block.hpp"

#include "board/controller.hpp"
#include "board/layers.hpp"
#include "board/piece.hpp"
#include "board/props/plates.hpp"
#include "core/sound_restart.hpp"
#include "core/timed.hpp"
#include "pictures/board.hpp"
#include "pictures/board_night.hpp"
#include "sounds/board_night.hpp"

namespace {
constexpr double feet = 18;  // pixels below a figure's upper edge: the cell there is the figure's

bool can_leave_screen(const Instance& rova, const PathGrid& ground) {
    constexpr double middle = board::cell / 2.0;
    for (int column = 0; column < board::columns; column++)
        for (int row = 0; row < board::rows; row++) {
            const bool is_edge = column == 0 || column == board::columns - 1 || row == 0 || row == board::rows - 1;
            // The edge is tested first, so no way is searched to inner cells. A way without points
            // means that the cell can't be reached.
            if (is_edge && !ground.way({rova.x + middle, rova.y + middle}, {board_tilex(column) + middle, board_tiley(row) + middle}).points.empty())
                return true;
        }
    return false;
}
}  // namespace

obj_board_iceblock::obj_board_iceblock() { sprite = spr_board_pushableblock_ice; }

void obj_board_iceblock::step() {
    Parent::step();
    if (gone()) return;
    frame = touching<obj_board_glacier_switch3>(*this) ? 1 : 0;
    rests_for = con == idle && !jello ? rests_for + 1 : 0;
    constexpr int ways_are_planned = 2;  // frames
    // The count passes 2 once in each rest, so the costly search runs once and not in every frame.
    // A move sets it back to 0.
    if (rests_for != ways_are_planned || !shuts_rova_in()) return;
    ice_shards(x + 14, y + 14);
    scr_board_gridreset();
    destroy();
}

bool obj_board_iceblock::shuts_rova_in() const {
    const Ref<obj_mainchara_board> rova = board_piece("rova");
    // If she can't get out even without this block, something else holds her too, and the block
    // stays.
    if (!rova || can_leave_screen(*rova, global::grid)) return false;
    PathGrid without_it = global::grid;
    without_it.clear(static_cast<int>(x) / board::cell, static_cast<int>(y) / board::cell);
    return can_leave_screen(*rova, without_it);
}

void freeze_to_block(double x, double y) {
    // Snaps to the cell of the figure's feet. With cells of 32 pixels, for example, y = 50 gives
    // 68 / 32, so row 2 and y = 64, though the upper edge is in row 1.
    const Ref<obj_board_iceblock> block =
        make<obj_board_iceblock>(std::floor(x / board::cell) * board::cell, std::floor((y + feet) / board::cell) * board::cell);
    ice_shards(block->x + 14, block->y + 14);
    scr_board_gridreset();
}

void ice_shards(double x, double y) {
    snd_restart(snd_night_freeze);
    struct Ring {
        double turned, speed, friction;
    };
    // Six shards a ring, 60 degrees apart. The fast ring is turned by 45, so its shards fly
    // between those of the slow one.
    for (const Ring& ring : {Ring{45, 8, 0.6}, {0, 4, 0.3}})
        for (int i = 0; i < 6; i++) {
            const Ref<obj_board_marker> shard = scr_board_marker(x, y, spr_board_ice_shard, 0.3, layer::board_front);
            shard->direction = 60 * i + ring.turned;
            shard->speed = ring.speed;
            shard->friction = ring.friction;
            scr_doom(shard, 10);
        }
}
