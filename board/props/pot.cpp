/*
 * A throwable thing that brings its own solid: create() makes it, step() moves it along and
 * destroyed() removes it, so that no solid stays behind. A landing is counted first, and then a
 * breakable thing bursts into splinters.
 */
#include "board/props/pot.hpp"

#include "board/effects.hpp"
#include "board/piece.hpp"
#include "core/sounds.hpp"
#include "pictures/board.hpp"
#include "sounds/carrying.hpp"

obj_board_grabbleObject::obj_board_grabbleObject() {
    sprite = spr_board_jar;
    lift = obj_mainchara_board::lift_of_pots;
}

void obj_board_grabbleObject::create() { mysolid = make<obj_board_solid>(x, y); }

void obj_board_grabbleObject::step() {
    // Set anew in each step, so a change of `cangrab` takes effect from the next one.
    lift = cangrab ? obj_mainchara_board::lift_of_pots : 0;
    scr_depth_board(this);
    if (mysolid) mysolid->x = x, mysolid->y = y;
}

void obj_board_grabbleObject::landed() {
    grabcount++;
    if (!breakable) return;
    snd_play(snd_break);
    const Ref<obj_board_breakpoof> splinters = make<obj_board_breakpoof>(x, y);
    if (extflag == "shell") splinters->colour = rgb(0x92, 0x96, 0xff);  // orange can't be seen on the beach
    destroy();
}

void obj_board_grabbleObject::destroyed() {
    if (mysolid) mysolid->destroy();
}
