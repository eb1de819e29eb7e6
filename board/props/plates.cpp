/*
 * Plates compare who touches them now with the frame before, so their sounds come only on a
 * change. BoardPlate does the work and asks is_stood_on(), which the derived plates answer for
 * pieces, blocks or the deer. The reset tile has its own step(): it reacts only to the controlled
 * piece and leaves `reset` raised until its puzzle clears it.
 */
#include "board/props/plates.hpp"

#include "board/enemies/deer.hpp"
#include "board/layers.hpp"
#include "board/piece.hpp"
#include "board/props/block.hpp"
#include "core/sound_restart.hpp"
#include "core/sounds.hpp"
#include "pictures/board.hpp"
#include "sounds/board_places.hpp"

namespace {
constexpr int frames_between_counts = 150;
}

BoardPlate::BoardPlate() {
    sprite = spr_board_plate;
    depth = layer::board_marks;
}

void BoardPlate::step() {
    // Once hold_down() has set `used`, `pressed` and the picture stay as they were, whoever leaves
    // the plate.
    if (used) return;
    const bool was_pressed = std::exchange(pressed, is_stood_on());
    if (pressed != was_pressed) snd_play(snd_board_plate, 1, pressed ? 1.4 : 1.1);
    frame = pressed;
}

bool obj_board_switchtile::is_stood_on() { return static_cast<bool>(touching<obj_mainchara_board>(*this)); }
bool obj_board_blocktrig::is_stood_on() { return static_cast<bool>(touching<obj_pushableblock_board>(*this)); }

bool obj_board_glacier_switch3::is_stood_on() {
    return touching<obj_mainchara_board>(*this) || touching<obj_pushableblock_board>(*this) || touching<obj_board_enemy_deer>(*this);
}

obj_board_resettile::obj_board_resettile() {
    sprite = spr_board_resettile;
    depth = layer::board_floor;
}

void obj_board_resettile::step() {
    resetcounttimer--;
    frame = pressed;
    if (pressed == off) return;
    const Ref<obj_mainchara_board> piece = controlled_piece();
    bool is_on = false;
    for (const Ref<obj_mainchara_board>& it : all_touching<obj_mainchara_board>(*this)) is_on = is_on || it == piece;
    if (is_on && !pressed) {
        snd_restart(snd_board_reset);
        reset = true;
        // Stepping on again within 150 frames still resets, but isn't counted: 100 frames after a
        // count, the timer is at 50.
        if (resetcounttimer <= 0) resetcount++, resetcounttimer = frames_between_counts;
    }
    pressed = is_on;
}

obj_board_resetbell::obj_board_resetbell() {
    sprite = spr_board_rovaresetbell;
    depth = layer::board_marks;
}
