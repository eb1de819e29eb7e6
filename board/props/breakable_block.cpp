/*
 * Breaks a cracked block and puts it back for the next visit. Both making and breaking it reset
 * the grid, so that ways fit the changed board.
 */
#include "board/props/breakable_block.hpp"

#include "board/effects.hpp"
#include "board/layers.hpp"
#include "core/sound_restart.hpp"
#include "pictures/islands.hpp"
#include "sounds/carrying.hpp"

obj_board_breakableblock::obj_board_breakableblock() {
    sprite = mask = spr_board_crackedblock;
    xscale = yscale = 2;
    visible = true;
    depth = layer::board_marks - 1;
}
void obj_board_breakableblock::crack() {
    make<obj_board_breakpoof>(x, y);
    snd_restart(snd_break);
    destroy();
    scr_board_gridreset();
}

void obj_board_breakableblockspawner::step() {
    if (!active || made) return;
    made = true;
    block = make<obj_board_breakableblock>(x, y);
    block->puzzleid = puzzleid;
    block->active = true;
    scr_board_gridreset();
}
void obj_board_breakableblockspawner::screen_shown() {
    obj_board_parent::screen_shown();
    if (active) return;
    if (block) block->destroy();
    // While the screen stays shown `made` remains set, so a cracked block doesn't return at once;
    // only leaving clears it.
    made = false;
}
