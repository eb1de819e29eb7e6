#include "board/turns/warps.hpp"

#include "board/turns/piece.hpp"
#include "board/turns/space.hpp"
#include "board/turns/turns.hpp"
#include "core/sounds.hpp"
#include "pictures/board_turns.hpp"
#include "sounds/board.hpp"

namespace {
constexpr int rearms_in = 20;  // frames
}

void TurnsTarget::lead_there() const {
    if (!exists<obj_board_camera>()) return;
    snd_play(snd_board_stairs);
    scr_quickwarp(warpx, warpy, playerX, playerY);
    if (movetype != "0") the<obj_mainchara_board_OLD>()->movetype = movetype;
    if (const auto turns = the<obj_gameshow_turns>(); movetype == "board" && turns->phase == obj_gameshow_turns::on_foot)
        turns->phase = obj_gameshow_turns::piece_moves;  // the turn goes on where it was
}

// A space that warps the piece, once.
struct obj_board_touch_warp : Object<obj_board_touch_warp, obj_boardtile>, TurnsTarget {
    FIELDS(warpx, warpy, playerX, playerY, movetype)
    obj_board_touch_warp() { sprite = spr_board_space_warp; }
    void meet(obj_mainchara_board_OLD& piece) override {
        if (tiledone || piece.movingnow > 0) return;
        tiledone = true;
        alpha = 0.4;
        lead_there();
    }
};

// A warp for a piece on foot, which works again and again. Afterwards the piece moves by turns, and its turn is over.
struct obj_board_freeroam_warp_touch : Object<obj_board_freeroam_warp_touch, obj_board_parent>, TurnsTarget {
    int touchbuffer = rearms_in;
    FIELDS(warpx, warpy, playerX, playerY, movetype, touchbuffer)

    obj_board_freeroam_warp_touch() {
        sprite = spr_board_space_warp;
        movetype = "board";
    }
    void step() override {
        if (touchbuffer > 0) touchbuffer--;
        const Ref<obj_mainchara_board_OLD> piece = touching<obj_mainchara_board_OLD>(*this);
        if (touchbuffer > 0 || !piece || !board_idle()) return;
        lead_there();
        back_to_moves(*piece);
        piece->movebuffer = touchbuffer = rearms_in;
    }
    static void back_to_moves(obj_mainchara_board_OLD& piece) {
        piece.movetype = "board";
        piece.movesleft = piece.movingnow = 0;
        piece.canmove = true;
        set_turn_phase(obj_gameshow_turns::piece_moves);
    }
};

// A door for a piece on foot that leads back to the turns: button 1 in front of it.
struct obj_board_freeroam_warp_check : Object<obj_board_freeroam_warp_check, obj_board_interactable>, TurnsTarget {
    FIELDS(warpx, warpy, playerX, playerY)
    obj_board_freeroam_warp_check() { sprite = spr_board_space_door; }
    void step() override {
        if (myinteract != interaction::on) return;
        myinteract = interaction::off;
        lead_there();
        if (const Ref<obj_mainchara_board_OLD> piece = the<obj_mainchara_board_OLD>()) obj_board_freeroam_warp_touch::back_to_moves(*piece);
    }
};
