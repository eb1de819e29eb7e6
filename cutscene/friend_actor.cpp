/*
 * Keeps a follower's actor drawn beside its real position until it first moves, then closes the
 * gap while it walks. The position itself stays the one in line; the offset is added for drawing
 * and depth.
 */
#include "cutscene/friend_actor.hpp"

#include "overworld/scenery/movers.hpp"
#include "overworld/scenery/shakes.hpp"

namespace {
constexpr double faster_than_anybody = 20, step_aside = 2;  // pixels per frame
constexpr double slow_steps = 0.1;                          // pictures per frame
}  // namespace

void obj_friend_actor::create() {
    obj_actor::create();
    last_x = x, last_y = y;
}

void obj_friend_actor::step() {
    // The base step sets the frame to 0 when the actor stands, so the old one is kept for going on
    // with the animation.
    const double picture = frame;
    obj_actor::step();
    if (!is_shaken(this)) {
        const double ground = y + height_of_jump(this), pace = std::hypot(x - last_x, ground - last_y);
        last_x = x, last_y = ground;
        walks = walks || pace > tolerance;
        const bool is_aside = !same(aside_x, 0) || !same(aside_y, 0);
        // A leap of more than 20 pixels drops the offset at once. Otherwise it shrinks by half the
        // pace, but at least by 2: at 10 pixels per frame, by 5.
        if (pace > faster_than_anybody) stand_in_line();
        else if (walks) step_into_line(std::max(step_aside, pace / 2));
        if (walks && is_aside && auto_walk && walk && same(frame_speed, 0)) frame = picture, frame_speed = slow_steps;  // has arrived, but not in line
    }
    if (auto_depth) depth -= 10 * aside_y;
}

void obj_friend_actor::draw() {
    x += aside_x, y += aside_y;
    obj_actor::draw();
    x -= aside_x, y -= aside_y;
}

void obj_friend_actor::put(double to_x, double to_y) {
    stand_in_line();
    obj_actor::put(to_x, to_y);
}

void obj_friend_actor::step_into_line(double pixels) {
    // With 10 pixels left and a step of 2, the offset is scaled by 0.8. The comparison also rules
    // out dividing by zero.
    const double left = std::hypot(aside_x, aside_y), share = left > pixels ? 1 - pixels / left : 0;
    aside_x *= share, aside_y *= share;
}
