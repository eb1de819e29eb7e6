/*
 * Makes a figure trail its leader by replaying the places where the leader has been. Each
 * end_step() records the leader's place if it has changed, then puts the follower on the one
 * `targetdist` moves back. A standing leader adds nothing, so the follower stops at its distance.
 * The way it moved then decides direction and picture.
 */
#include "overworld/walking/generic_follower.hpp"

#include "core/easing.hpp"
#include "core/globals.hpp"
#include "overworld/scenery/depth.hpp"

struct obj_mainchara;

// `targetdist` has to stay below this, as it indexes the list.
constexpr std::size_t memory = 75;

obj_caterpillar_generic::obj_caterpillar_generic() {
    daddy = the<obj_mainchara>();
    frame_speed = 0;
}

// Waits for the first end_step(), so that sprites and a leader set after construction still count.
void obj_caterpillar_generic::settle() {
    settled = true;
    for (Sprite* way : {&usprite, &dsprite, &rsprite, &lsprite})
        if (!*way) *way = sprite;
    sprite = dsprite;
    moves.assign(memory, daddy ? draw::Point{daddy->x, daddy->y} : draw::Point{x, y});
}

void obj_caterpillar_generic::straighten() {
    interpolate = false;
    moves.assign(memory, {x + halign, y + valign});
    for (int i = 0; i <= targetdist; i++) {
        const double share = static_cast<double>(i) / targetdist;
        // Entry 0 is the leader, entry `targetdist` the follower: with 12 moves, a leader at x 100
        // and a follower at 160, entry 3 is 115.
        moves[static_cast<std::size_t>(i)] = {lerp(daddy->x, x + halign, share), lerp(daddy->y, y + valign, share)};
    }
}

void obj_caterpillar_generic::end_step() {
    if (!settled) settle();
    if (interpolate && daddy) straighten();
    if (!ignoredepth) scr_depth_alt(this);
    const double nowx = x, nowy = y;
    if (follow && daddy && (!same(daddy->x, moves[0].x) || !same(daddy->y, moves[0].y))) {
        moves.pop_back();
        moves.push_front({daddy->x, daddy->y});
        const draw::Point place = moves[static_cast<std::size_t>(targetdist)];
        x = place.x - halign;
        y = place.y - valign;
    }
    animate(x - nowx, y - nowy);
}

void obj_caterpillar_generic::animate(double dx, double dy) {
    if (std::hypot(dx, dy) > 1) {
        still = 0;
        frame += 0.25;
        if (at_least(std::abs(dx), std::abs(dy))) facing = dx > 0 ? facing::right : facing::left;  // on a diagonal it looks sideways
        else facing = dy > 0 ? facing::down : facing::up;
    } else if (++still >= resetanimtarget) {
        frame = 0;
    }
    if (fun) return;
    if (facing == facing::down && allowdown) sprite = dsprite;
    if (facing == facing::up && allowup) sprite = usprite;
    if (facing == facing::left && allowleft) sprite = flip ? rsprite : lsprite;
    if (facing == facing::right) sprite = rsprite;
    if (flip && facing == facing::left) xscale = -2;
    if (facing == facing::right) xscale = 2;
}
