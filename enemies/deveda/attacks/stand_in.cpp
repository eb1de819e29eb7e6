/*
 * Lets a figure act in the enemy's place and gives the enemy back when the figure goes.
 * take_place_of() has to come before home(), which reads the position through who.
 */
#include "enemies/deveda/attacks/stand_in.hpp"

#include "enemies/deveda/deveda.hpp"
#include "pictures/cast.hpp"
#include "pictures/knight.hpp"

Ref<obj_afterimage> knight::leave_echo(const Instance& it, double pace, double fades) {
    const Ref<obj_afterimage> echo = scr_afterimage(it);
    if (it.sprite == spr_hollowknave_idle) echo->sprite = spr_knight_wake;
    echo->alpha = 0.6;
    echo->fadeSpeed = fades;
    echo->hspeed = pace;
    const Ref<obj_deveda_enemy> enemy = the<obj_deveda_enemy>();
    echo->depth = (enemy ? enemy->depth : it.depth) + 1;  // the enemy may reappear before the copy has faded
    return echo;
}

void knight::resize_box(double xscale, double yscale) {
    const Ref<obj_growtangle> box = the<obj_growtangle>();
    if (!box) return;
    box->maxxscale = xscale;
    box->maxyscale = yscale;
    box->growcon = obj_growtangle::growing;
}

obj_knight_figure::obj_knight_figure() {
    sprite = spr_hollowknave_idle;
    frame_speed = 0;
    xscale = yscale = 2;
}
// Hides the enemy by its alpha alone, so its place and depth can still be read through who.
void obj_knight_figure::take_place_of(const obj_dbulletcontroller& it) {
    who = it.creatorid;
    depth = who->depth;
    it.inherit(*this);
    who->alpha = 0;
}
// A figure that has handed over leaves both the enemy and the end of the turn to its successor.
void obj_knight_figure::clean_up() {
    if (handed_over) return;
    if (who) who->alpha = 1;
    if (ends_turn && scr_isphase(Phase::bullets)) end_turn();
}
