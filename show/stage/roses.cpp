/*
 * Moves a rose along a straight line on the floor while `jumpy` lifts its picture in an arc. The
 * first step calls launch(), in which the derived types settle speed and fall; after landing the
 * rose lies still, leaves an afterimage and is destroyed.
 */
#include "show/stage/roses.hpp"

#include "core/depth.hpp"
#include "core/easing.hpp"
#include "core/numbers.hpp"
#include "gfx/afterimages.hpp"
#include "pictures/studio.hpp"

namespace {
constexpr int lying_time = 10;  // frames
}

obj_thrown_rose::obj_thrown_rose() {
    sprite = spr_dw_tv_rose;
    xscale = 2 * randomsign();
    yscale = 2;
    frame = chance::whole(0, std::max(1, draw::sprite_frames(sprite)) - 1);
    frame_speed = 0;
}

void obj_thrown_rose::create() {
    startx = endx = x;
    starty = endy = y;
    scr_depth(this);
}

void obj_thrown_rose::step() {
    if (state == new_one) {
        // Not in create(), because the creator sets the fields after that.
        fall = launch();
        state = flying;
        return;
    }
    timer++;
    if (state == lying) {
        if (timer < lying_time) return;
        scr_afterimagefast(this);
        return destroy();
    }
    jumpspeed -= fall;
    jumpy += jumpspeed;
    if (jumpspeed <= 0) jumpy = std::max(jumpy, 0.0);
    x = lerp(startx, endx, timer / jumptime);
    y = lerp(starty, endy, timer / jumptime);
    if (timer < jumptime) return;
    x = endx;
    y = endy;
    jumpy = 0;
    timer = 0;
    state = lying;
}

void obj_thrown_rose::draw() { draw::sprite(sprite, frame, x, y - jumpy, look()); }

obj_darudrose::obj_darudrose() { jumpspeed = 12 + chance::whole(0, 5); }

// The speed reaches 0 after half the flight: 12 over 20 frames loses 1.2 per frame.
double obj_darudrose::launch() { return jumpspeed / (jumptime / 2); }

void obj_darudrose::draw() {
    if (fadein) alpha = scr_approach(alpha, 1, 0.2);
    Parent::draw();
}

double obj_darudrose_alt::launch() {
    // For a height of 50 in 20 frames: half is 10, the loss 1 and the speed 10. The speed drops
    // before each move, so the steps add up to 9 + 8 + ... + 1 = 45.
    const double half = jumptime / 2, lost = 2 * jumpheight / (half * half);  // at the top after half its flight
    jumpspeed = lost * half;
    return lost;
}
