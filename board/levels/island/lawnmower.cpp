/*
 * Runs a mower that slides over the board after a push, and the weeds that it cuts. addressed()
 * sets the direction and the first pace, step() then moves it with a growing pace until something
 * stops it, and end_step() brings its solid along. A weed destroys itself when it touches a mower,
 * and adds to the score if the lawnmower game exists.
 */
#include "board/levels/island/lawnmower.hpp"

#include "board/layers.hpp"
#include "board/levels/island/lawn.hpp"
#include "board/piece.hpp"
#include "core/globals.hpp"
#include "core/numbers.hpp"
#include "core/sound_restart.hpp"
#include "core/sounds.hpp"
#include "core/timed.hpp"
#include "pictures/lawn.hpp"
#include "sounds/board_places.hpp"

namespace {
constexpr double first_pace = 2, gain = 0.2;  // pixels per frame
constexpr int frames_to_sprout = 15;
}  // namespace

obj_board_lawnmower::obj_board_lawnmower() {
    sprite = spr_board_lawnmower;
    frame_speed = 0.1;
}
void obj_board_lawnmower::create() { mysolid = make<obj_board_solid>(x, y); }
void obj_board_lawnmower::destroyed() {
    if (mysolid) mysolid->destroy();
}
void obj_board_lawnmower::end_step() {
    if (mysolid) mysolid->x = x, mysolid->y = y;
}

void obj_board_lawnmower::addressed() {
    const Ref<obj_mainchara_board> piece = controlled_piece();
    if (movingtimer > 0 || !piece) return;
    way = board::ahead(lane >= 0 ? lane : piece->facing, 1);
    pace = first_pace;
    movingtimer = 1;
    frame_speed = 0.5;
    snd_play(snd_board_swing);
}

void obj_board_lawnmower::step() {
    scr_depth_board(this);
    if (const Ref<obj_mainchara_board> rova = board_piece("rova"); active && rova) rova->cambuff = 2;  // no photos here
    if (movingtimer == 0) return;
    // The first step after a push makes movingtimer 2, so the mower sounds at once, at pitch 1 + 2
    // / 10 = 1.2, then on every second frame, and higher as the pace grows.
    if (++movingtimer % 2 == 0) snd_restart(snd_board_mower, 1, 1 + pace / 10);
    const double to_x = x + way.x * pace, to_y = y + way.y * pace;
    if (touching_at<obj_board_solidenemy>(*this, to_x, to_y)) {  // it flies over ordinary walls
        // The bump is found before the move, so the mower is still at its last place. Rounding
        // puts it back on the grid after its fractional steps.
        x = board::round_to_cell(x), y = board::round_to_cell(y);
        movingtimer = 0;
        frame_speed = 0.1;
        snd_play(snd_board_bump);
        return;
    }
    x = to_x, y = to_y;
    pace += gain;
}

void obj_board_lawnmower::draw() {
    const bool is_mirrored = lane == facing::left;  // so that its handle is behind
    // A scale of -2 turns the picture over to the left of x, so it is moved one cell to the right
    // to cover the same cell.
    draw::sprite(sprite, frame, scr_even(x) + (is_mirrored ? board::cell : 0), scr_even(y), {is_mirrored ? -2.0 : 2.0, 2, 0, colour, alpha});
}

obj_board_weedmow::obj_board_weedmow() {
    sprite = spr_board_weedmow;
    depth = layer::board_things;
    active = true;
}
void obj_board_weedmow::create() { scr_lerpvar(this, &Instance::frame, 0, 4, frames_to_sprout, ease::quad); }

void obj_board_weedmow::step() {
    if (!active || !touching<obj_board_lawnmower>(*this)) return;
    snd_restart(snd_board_swing, 1, 1.3);
    if (const Ref<obj_board_event_lawnmower> game = the<obj_board_event_lawnmower>()) game->mowscore++;
    destroy();
}
