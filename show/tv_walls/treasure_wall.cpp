/*
 * Hides a doorway behind one set of a television wall. set_secret puts a spot to look at and a
 * solid block there, or opens the doorway at once if the flag is already set. Looking at the spot
 * shakes the screen, stores the flag and holds the player for a moment, and draw then paints the
 * opening over the finished wall.
 */
#include "show/tv_walls/treasure_wall.hpp"

#include "core/held.hpp"
#include "core/instances.hpp"
#include "core/sounds.hpp"
#include "gfx/shake.hpp"
#include "pictures/tv_world.hpp"
#include "sounds/tv_world.hpp"

namespace {
// Column and row count from 0, so the wall needs at least four columns and three rows.
constexpr int door_column = 3, door_row = 2, opens_for = 20;  // frames
}

void obj_dw_teevie_tv_screens_treasure::set_secret(int flag, int frozen) {
    treasure_flag = flag;
    frozen_mode = frozen;
    if (scr_flag_get(flag) > 0) return open();
    const double door_x = x + set_size * door_column, door_y = y + set_size * door_row;
    readable = make<obj_trigger_interact>(door_x, door_y);
    scr_size(readable, 4, 4);
    door_block = make<obj_solidblocksized>(door_x, door_y);
    scr_size(door_block, 2, 2);
}

void obj_dw_teevie_tv_screens_treasure::step() {
    if (readable && readable->myinteract == interaction::on) {
        hold_player(*this);
        scr_shakescreen();
        snd_play(snd_tv_wall_falls);
        open();
        // The countdown below already runs in this step, so the player is free 19 steps later.
        treasure_timer = opens_for;
    }
    if (treasure_timer > 0 && --treasure_timer == 0) free_player(*this);
}

void obj_dw_teevie_tv_screens_treasure::open() {
    door_active = true;
    safe_delete(readable);
    safe_delete(door_block);
    scr_flag_set(treasure_flag, 1);
}

bool obj_dw_teevie_tv_screens_treasure::draw_instead(int column, int row) {
    if (column != door_column || row != door_row) return false;
    draw::sprite(spr_dw_teevie_tv_shows_frozen, frozen_mode == whale ? 0 : 1, x + set_size * column, y + set_size * row, look());
    return true;
}

void obj_dw_teevie_tv_screens_treasure::draw() {
    // The parent's draw raises -2 to -1, which is a multiple of no pace and below every end: the
    // picture stays and static never comes.
    if (!sets.empty()) set_at(door_column, door_row).timer = -2;  // holds its programme, whose glow falls on the casing
    Parent::draw();
    if (!door_active) return;
    const draw::Keep keep;
    draw::state().colour = colour::black;
    // Covers rows 1 and 2 of column 3, from y + 80 to y + 240, casings included.
    draw::rectangle(x + set_size * door_column, y + set_size, x + set_size * (door_column + 1), y + set_size * 3);
}
