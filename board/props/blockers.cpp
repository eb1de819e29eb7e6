/*
 * Keeps pieces off places in two ways. The invisible area moves a piece that touches it past one
 * fixed side, at the end of the frame. The sign is solid until Rova has the camera; reading it
 * holds the player and opens a text box, and its step frees the player once the box is gone.
 */
#include "board/props/blockers.hpp"

#include "board/moves.hpp"
#include "board/piece.hpp"
#include "board/text_box.hpp"
#include "core/globals.hpp"
#include "core/held.hpp"
#include "pictures/board.hpp"
#include "pictures/shapes.hpp"

namespace {
constexpr int frames_between_talks = 3;
constexpr double gap = 2, half_cell = board::cell / 2.0;  // a piece's feet fill the lower half of its cell
const Talk no_camera = {"board_no_camera", {"YOU REQUIRE A CAMERA TO PROCEED"}};
}  // namespace

obj_board_softsolid::obj_board_softsolid() {
    mask = shape_cell;
    xscale = yscale = 1;
    visible = false;
}

void obj_board_softsolid::end_step() {
    const Ref<obj_mainchara_board> piece = touching<obj_mainchara_board>(*this);
    if (!piece) return;
    const Box area = box();
    // The feet start half a cell below `y`, so that half is taken off: with a cell of 32 and a
    // bottom at 100, `y` is 86 and the feet start at 102.
    if (pushdir == ::facing::down) piece->y = area.bottom + gap - half_cell;
    if (pushdir == ::facing::right) piece->x = area.right + gap;
    if (pushdir == ::facing::up) piece->y = area.top - gap - board::cell;
    if (pushdir == ::facing::left) piece->x = area.left - gap - board::cell;
}

obj_board_camerablocker::obj_board_camerablocker() {
    sprite = spr_board_camerablocker;
    mask = {};
    xscale = yscale = 2;
}

void obj_board_camerablocker::step() {
    scr_depth_board(this);
    if (const Ref<obj_mainchara_board> rova = board_piece("rova"); rova && rova->camera) {
        destroy();
        return scr_board_gridreset();
    }
    if (buffer > 0) buffer--;
    if (myinteract != interaction::on || bw_ex()) return;
    myinteract = interaction::off;
    // Without this pause, the sign could be read again as soon as its box closes.
    buffer = frames_between_talks;
    free_player(*this);
}

void obj_board_camerablocker::addressed() {
    if (buffer > 0 || global::interact != 0 || myinteract == interaction::on) return;
    myinteract = interaction::on;
    hold_player(*this);
    no_camera.set_messages();
    bw_make();
}
