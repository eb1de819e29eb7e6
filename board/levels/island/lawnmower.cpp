#include "board/levels/island/lawnmower.hpp"

#include "board/levels/island/lawn.hpp"
#include "board/piece.hpp"
#include "core/globals.hpp"
#include "core/sounds.hpp"
#include "core/timed.hpp"
#include "pictures/lawn.hpp"
#include "pictures/shapes.hpp"
#include "sounds/board.hpp"

namespace {
constexpr double first_pace = 2, gain = 0.2;  // pixels a frame
constexpr double out_of_the_way = -9999;
constexpr int frames_to_sprout = 15;
constexpr draw::Point ways[] = {{0, 1}, {1, 0}, {0, -1}, {-1, 0}};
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
    way = ways[piece->facing];
    pace = first_pace;
    movingtimer = 1;
    frame_speed = 0.5;
    snd_play(snd_board_swing);
}

void obj_board_lawnmower::step() {
    scr_depth_board(this);
    if (movingtimer == 0) return;
    if (++movingtimer % 2 == 0) {
        snd_stop(snd_board_dig);
        snd_play(snd_board_dig, 0.5, 1 + pace / 10);
    }
    const double to_x = x + way.x * pace, to_y = y + way.y * pace;
    if (mysolid) mysolid->x = out_of_the_way;  // until the end of the step
    if (touching_at<obj_board_solid>(*this, to_x, to_y) || touching_at<obj_board_solidenemy>(*this, to_x, to_y)) {
        x = board::cell_of(x), y = board::cell_of(y);
        movingtimer = 0;
        frame_speed = 0.1;
        snd_play(snd_put_down);
        return;
    }
    x = to_x, y = to_y;
    pace += gain;
}

obj_board_solidenemy::obj_board_solidenemy() {
    mask = shape_cell;
    xscale = yscale = 1;
    visible = false;
}

obj_board_weedmow::obj_board_weedmow() {
    sprite = spr_board_weedmow;
    depth = 999990;
    active = true;
}
void obj_board_weedmow::create() { scr_lerpvar(this, &Instance::frame, 0, 4, frames_to_sprout, ease::quad); }

void obj_board_weedmow::step() {
    if (!active || !touching<obj_board_lawnmower>(*this)) return;
    snd_stop(snd_board_swing);
    snd_play(snd_board_swing, 1, 1.3);
    if (const Ref<obj_board_event_lawnmower> game = the<obj_board_event_lawnmower>()) game->mowscore++;
    destroy();
}
