/*
 * Takes its price in keys from the party's inventory and then removes itself; without an inventory
 * or with too few keys it just bumps. An openflag above 0 stores the opening, so that room_start
 * can remove the lock again without taking keys.
 */
#include "board/props/lock.hpp"

#include "board/effects.hpp"
#include "board/game_room.hpp"
#include "board/layers.hpp"
#include "core/globals.hpp"
#include "core/sounds.hpp"
#include "flags/flag.hpp"
#include "pictures/board_foes.hpp"
#include "sounds/board_places.hpp"

obj_board_lock::obj_board_lock() {
    sprite = spr_board_lock;
    mask = {};
    xscale = yscale = 2;
    depth = layer::board_marks - 1;
}
void obj_board_lock::room_start() {
    if (openflag > 0 && global::flag[Flag(openflag)] == 1) open();
}

void obj_board_lock::addressed() {
    const Ref<obj_board_inventory> bag = the<obj_board_inventory>();
    if (!bag || bag->keycount < keys) return void(snd_play(snd_board_bump));
    bag->keycount -= keys;
    snd_play(snd_board_chime);
    board_puff(x, y);
    if (openflag > 0) global::flag[Flag(openflag)] = 1;
    open();
}

void obj_board_lock::open() {
    destroy();
    scr_board_gridreset();
}
