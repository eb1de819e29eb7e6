/*
 * Plays the snap from one frame counter, which runs while `con` is 1: the arm swings up, then down
 * in a second pose, and the fingers snap. Tweens write the arm's offsets and `animindex`, and
 * drawing picks the sprites by `drawpos`.
 */
#include "show/stage/snap.hpp"

#include "core/numbers.hpp"
#include "core/sounds.hpp"
#include "core/timed.hpp"
#include "gfx/markers.hpp"
#include "overworld/scenery/depth.hpp"
#include "pictures/host.hpp"
#include "pictures/stage.hpp"
#include "sounds/stage.hpp"

void obj_darud_snap::create() {
    sprite = spr_darud_snap;
    xscale = yscale = 2;
    frame_speed = 0;
    scr_depth_alt(this);
}

void obj_darud_snap::step() {
    if (con != 1) return;
    const auto swing = [this](double from_x, double to_x, double from_y, double to_y, int frames, ease::Way way) {
        scr_lerpvar(this, &obj_darud_snap::armxpos, from_x, to_x, frames, ease::quad, way);
        scr_lerpvar(this, &obj_darud_snap::armypos, from_y, to_y, frames, ease::quad, way);
    };
    timer++;
    if (timer == 1) swing(0, 6, 0, -20, 10, ease::out);
    if (timer == 5) {
        drawpos = arm_back;
        armxpos = armypos = 0;
    }
    // The first swing takes 10 frames from 1 and this one 6 from 13, so they don't write the
    // offsets together, and both end before the snap at 21.
    if (timer == 13) swing(6, -6, -20, 2, 6, ease::in);
    if (timer == 21) snap();
    // At least 1, since a count of 0 would turn a negative index into -1.
    const int frames = std::max(1, draw::sprite_frames(spr_darud_snap));
    if (animindex >= frames) animindex = 0;
    if (animindex < 0) animindex = frames - 1;
}

void obj_darud_snap::snap() {
    const Ref<obj_marker> spark = scr_dark_marker(x - 72, y - 158, spr_darud_snap_spark);
    spark->depth = depth + 1;
    spark->hspeed = -1;
    spark->vspeed = 1;
    // It starts at 2 so that the spark stays opaque for the first part of its fade.
    scr_lerpvar(spark, &Instance::alpha, 2, 0, 3);
    scr_lerpvar(spark, &Instance::xscale, 2, 3, 3);
    scr_lerpvar(spark, &Instance::yscale, 2, 3, 3);
    scr_doom(spark, 4);
    if (playsnapsnd) snd_play(snd_snap);
    snapped = 1;
    drawpos = fingers;
    scr_lerpvar(this, &obj_darud_snap::animindex, 2, 4, 2);
}

void obj_darud_snap::draw() {
    if (drawpos == fingers) return draw::sprite(spr_darud_snap, animindex, x, y, look());
    const bool first = drawpos == arm_up;
    draw::sprite(first ? spr_darud_snap_arm : spr_darud_snap_arm_f2, 0, x + scr_even(armxpos), y + scr_even(armypos), look());
    draw::sprite(first ? spr_darud_snap_body : spr_darud_snap_body_f2, 0, x, y, look());
}
