/*
 * Gives the arena's figures their shared behaviour: freezing when the game is over, pausing
 * between a blow and the flight that follows, and knocking others over in flight. halt() stores
 * the flight's speed and direction and stops the figure; halts() counts the pause down and gives
 * them back.
 */
#include "minigames/arena/figures.hpp"

#include "core/numbers.hpp"
#include "core/timed.hpp"
#include "minigames/arena/arena.hpp"

bool obj_arena_figure::stands_still() {
    if (is_frozen) return true;
    if (!arena_is_over()) return false;
    is_frozen = true;
    speed = gravity = frame_speed = 0;
    cancel_timed(this);
    for (Alarm& it : alarm) it = 0;
    return true;
}

void obj_arena_flier::halt(double then_speed, double then_direction) {
    hitstop = drawshake = halts_for;
    memspeed = then_speed, memdir = then_direction;
    speed = 0;
    canhit = true;
}

bool obj_arena_flier::halts() {
    if (hitstop <= 0) return false;
    // A pause of 4 makes four calls return true: three leave here, and the fourth restores the
    // flight below.
    if (--hitstop > 0) return true;
    hitstop = -1;
    speed = memspeed;
    direction = memdir;
    fakegravity = 1;
    return true;
}

void obj_arena_flier::knock_others_over() {
    if (!canhit || hitstop > 0 || same(hitspeed, 0)) return;
    const Box at = flying_box();
    for (const Ref<obj_arena_flier>& it : all_in_rectangle<obj_arena_flier>(at.left, at.top, at.right, at.bottom, Precise::exact, this))
        if (it) it->struck_by(*this);
}

double obj_arena_flier::shake_dx() {
    constexpr double jolts[] = {0, -2, 2, -4, 4};
    // drawshake is the index, so it must stay within 0 to 4; from 4 the offsets are 4, -4, 2, -2,
    // then 0.
    const double now = jolts[drawshake];
    if (drawshake > 0) drawshake--;
    return now;
}

void draw_flash(const Instance& it, double x, double y, const draw::Look& look, Colour colour, double alpha) {
    const draw::Keep keep;
    draw::state().solid = true;
    draw::state().solid_colour = colour;
    draw::sprite(it.sprite, it.frame, x, y, {look.xscale, look.yscale, look.angle, colour::white, std::min(1.0, alpha)});
}

double censor_bar_jitter() { return chance::whole(0, 10) == 0 ? randomsign() : 0; }
