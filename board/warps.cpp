/*
 * Sends pieces elsewhere from marked cells of the board. Doors wait until they are addressed,
 * while the other reacting objects look for a touching piece in their own step. Party warps hand
 * their BoardTarget to scr_quickwarp, but obj_board_bs_warp hides a single piece, holds the player
 * and sets the piece down after a delay. There and in the camera shifter, a piece's canfreemove is
 * also the lock against setting off the same move twice.
 */
#include "board/warps.hpp"

#include "board/camera.hpp"
#include "board/layers.hpp"
#include "board/piece.hpp"
#include "board/props/raft.hpp"
#include "core/globals.hpp"
#include "core/held.hpp"
#include "core/sounds.hpp"
#include "engine/fact.hpp"
#include "pictures/shapes.hpp"
#include "sounds/board.hpp"

namespace {
void warp_party(const BoardTarget& to) { scr_quickwarp(to.warpx, to.warpy, to.playerX, to.playerY); }
constexpr int frames_until_turned = 15, frames_under_way = 15;
const Fact<double> warps_for_all{"warps_for_all"};
}  // namespace

obj_board_warptouch::obj_board_warptouch() {
    playsound = snd_board_stairs;
    facing = facing::keep;
    mask = shape_cell;
    xscale = yscale = 1;
    depth = layer::board_floor;
}

void obj_board_warptouch::step() {
    const bool for_anybody = warps_for_all.here() > 0;
    if ((!active && !for_anybody) || !board_idle()) return;
    if (const Ref<obj_board_boat> raft = the<obj_board_boat>(); raft && raft->party_jumps()) return;  // the party jumps past the door
    for (const Ref<obj_mainchara_board>& piece : all_touching<obj_mainchara_board>(*this)) {
        if (piece->myhealth <= 0) continue;  // a hit has knocked it here, and it falls
        const bool walks_free = board::number() != 1 && !piece->controlled && !piece->cantleave;
        if (piece->name != "rova" && !for_anybody && !walks_free) continue;
        // 0 is a real direction (down), so only negative values mean "as before". The turn is
        // delayed because the warp itself begins right below.
        if (facing >= 0) scr_delay_var(piece, &obj_mainchara_board::facing, facing, frames_until_turned);
        snd_play(playsound);
        return warp_party(*this);
    }
}

obj_board_warpdoor::obj_board_warpdoor() {
    mask = shape_cell;
    xscale = yscale = 1;
    depth = layer::board_doorways;
}

void obj_board_warpdoor::addressed() {
    if (global::interact == 0 && board_idle()) warp_party(*this);
}

obj_board_warpentrance::obj_board_warpentrance() {
    mask = shape_cell;
    xscale = yscale = 1;
}

obj_board_bs_warp::obj_board_bs_warp() {
    mask = shape_cell;
    xscale = yscale = 1;
}

void obj_board_bs_warp::step() {
    // The count goes on while interact is set, because it is lowered before that check.
    if (--buffer > 0 || global::interact != 0) return;
    const Ref<obj_mainchara_board> piece = touching<obj_mainchara_board>(*this);
    if (!piece || !piece->canfreemove) return;
    piece->canfreemove = piece->visible = false;
    hold_player(*this);
    buffer = frames_under_way + 3;  // long enough that a piece which arrives on this very warp isn't moved again
    snd_play(snd_board_stairs);
    scr_script_delayed(this, frames_under_way - 1, [this, piece] {
        piece->x = playX, piece->y = playY, piece->facing = facing::down;
        piece->canfreemove = piece->visible = true;
        free_player(*this);
    });
}

obj_board_camerashifter::obj_board_camerashifter() {
    mask = shape_cell;
    xscale = yscale = 1;
    visible = false;
}

void obj_board_camerashifter::step() {
    const Ref<obj_mainchara_board> piece = touching<obj_mainchara_board>(*this);
    if (!piece || !active) return;
    // Frame 2 (up) gives Shift 3. Clearing canfreemove below keeps the next step from asking for
    // the same shift again.
    if (piece->canfreemove && board_idle()) the<obj_board_camera>()->shift = static_cast<Shift>(1 + static_cast<int>(frame));
    piece->canfreemove = false;
}
