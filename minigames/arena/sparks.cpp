/*
 * Moves and draws three effects: the flash of a hit, the spark that repairs the statue, and the
 * wrecking ball. The spark and the ball look up the statue when they are created and compute each
 * position from a fixed starting point, not from the previous position. At the end of its path the
 * spark changes the statue's hit points directly, while the ball goes through take_hit(), so that
 * the statue breaks in the usual way.
 */
#include "minigames/arena/sparks.hpp"

#include "core/globals.hpp"
#include "core/numbers.hpp"
#include "core/sounds.hpp"
#include "core/timed.hpp"
#include "gfx/afterimages.hpp"
#include "gfx/markers.hpp"
#include "minigames/arena/arena.hpp"
#include "minigames/arena/statue.hpp"
#include "pictures/arena.hpp"
#include "pictures/effects.hpp"
#include "sounds/houses.hpp"
#include "sounds/things.hpp"

namespace {
constexpr double hp_a_spark = 3;
// Runs through 0, 1, 2 as whole frames pass, so a factor such as 1.4 + 0.6 * flicker() jumps
// between 1.4, 2 and 2.6.
double flicker() { return std::fmod(global::time, 3); }
}  // namespace

// --- A hit ------------------------------------------------------------------------------------------------------------------------------------

Ref<obj_arena_figure> blow_between(draw::Point one, draw::Point other, double size, double depth) {
    constexpr int flash_time = 4;  // frames
    const Ref<obj_arena_figure> it = make<obj_arena_figure>(round_even((one.x + other.x) / 2), round_even((one.y + other.y) / 2));
    it->sprite = spr_zidoduduru_hit;
    it->frame_speed = 0;
    it->depth = depth - 100;
    scr_lerpvar(it, &Instance::xscale, size, 1, flash_time);
    scr_lerpvar(it, &Instance::yscale, size, 1, flash_time);
    // Sets the starting scale at once, so the flash has its full size even before the change of
    // scale first runs.
    it->xscale = it->yscale = size;
    scr_doom(it, flash_time);
    return it;
}

// --- Repairs ------------------------------------------------------------------------------------------------------------------------------------

void obj_zidoduduru_repair_spark::create() {
    const Ref<obj_zidoduduru_statue> statue = the<obj_zidoduduru_statue>();
    if (!statue) return destroy();
    sprite = spr_zidoduduru_repair_spark;
    colour = colour::lime;
    xanchor = x, yanchor = y;
    time_req = 16 + chance::whole(0, 12);
    // A whole number of half waves makes the sideways swing zero at both ends, so the spark still
    // lands exactly on its target.
    half_waves = chance::whole(1, 2);
    amplitude = (16 + chance::whole(0, 16)) * randomsign();
    // The distance divided by the flight time: after time_req frames the straight part of the path
    // ends at the chosen point near the statue.
    xspeed = (statue->x + chance::whole(-32, 32) - x) / time_req;
    yspeed = (statue->y - 64 - chance::whole(0, 64) - y) / time_req;
}

void obj_zidoduduru_repair_spark::step() {
    // Checked before moving, so the spark is seen at its target for a frame before it bursts.
    if (abs_counter == time_req) return arrive();
    abs_counter++;
    const Ref<obj_afterimage> trail = scr_afterimagefast(this);
    trail->frame_speed = 0;
    trail->xscale = (1.4 + 0.6 * flicker()) * 0.33;
    trail->yscale = (0.7 + 0.6 * flicker()) * 0.21;
    scr_lerpvar(trail, &Instance::yscale, trail->yscale, 0, 4);
    const double from_x = x, from_y = y;
    x = xanchor + xspeed * abs_counter;
    // With two half waves and 20 frames, the swing is at its full amplitude at frame 5, zero at 10
    // and opposite at 15.
    y = yanchor + yspeed * abs_counter + std::sin(half_waves * M_PI * abs_counter / time_req) * amplitude;
    // Taken from the real movement of this frame, so the spark also points along its curve.
    angle = direction_to(from_x, from_y, x, y);
}

void obj_zidoduduru_repair_spark::arrive() {
    constexpr int burst_time = 8;
    for (const Colour tint : {colour::yellow, colour::lime}) {
        const Ref<obj_marker> burst = scr_marker(x, y, spr_zidoduduru_repair_burst);
        burst->depth = depth - 100;
        burst->colour = tint;
        scr_lerpvar(burst, &Instance::xscale, 3, 0, burst_time);
        scr_lerpvar(burst, &Instance::yscale, 3, 0, burst_time);
        burst->xscale = burst->yscale = 3;
        scr_lerpvar(burst, &Instance::angle, 0, 180, burst_time);
        // Only the yellow burst fades, within the first half of the time, and leaves the green
        // one.
        if (tint == colour::yellow) scr_lerpvar(burst, &Instance::alpha, 1, 0, burst_time / 2);
        scr_doom(burst, burst_time);
    }
    if (const Ref<obj_zidoduduru_statue> statue = the<obj_zidoduduru_statue>(); statue && statue->hp > 0) {  // a fallen statue can't be repaired
        if (statue->hp < statue->maxhp) statue->hp = scr_approach(statue->hp, statue->maxhp, hp_a_spark);
        else the_arena()->score_change(1);
        // The statue draws this divided by 10, so the green glow has half strength at most.
        statue->healflash = 5;
        snd_play(snd_house_repair, 1, 2);
    }
    destroy();
}

void obj_zidoduduru_repair_spark::draw() {
    constexpr double small = 0.375;
    const double wide = (3 + flicker()) * small;
    draw::sprite(spr_repairsparkle, 0, x, y, {wide, wide, 0, colour::lime, alpha});
    draw::sprite(sprite, 0, x, y, {(1.4 + 0.6 * flicker()) * small, (0.7 + 0.6 * flicker()) * small, angle, colour::lime, alpha});
}

// --- The ball -------------------------------------------------------------------------------------------------------------------------------------

void obj_zidoduduru_singlescreen_annoying_object::create() {
    constexpr double anchor_height = 1320;
    const Ref<obj_zidoduduru_statue> statue = the<obj_zidoduduru_statue>();
    sprite = spr_zidoduduru_wrecking_ball;
    frame_speed = 0.25;
    xscale = yscale = 2;
    // The rope is 1200 long, so at its lowest point the ball is 120 above the statue's y.
    anchor_x = statue->x, anchor_y = statue->y - anchor_height;
    snd_play(snd_swing, 1, 0.75);
}

void obj_zidoduduru_singlescreen_annoying_object::step() {
    constexpr double rope_length = 1200, turning = 0.75, straight_down = 270, near_enough = 2, gone_at = 354;  // pixels, degrees
    swing += turning;
    x = anchor_x + x_towards(rope_length, swing);
    y = anchor_y + y_towards(rope_length, swing);
    // The picture's top points along the rope: straight below the anchor the direction is 90 and
    // the angle 0.
    angle = direction_to(x, y, anchor_x, anchor_y) - 90;
    scr_afterimagefast(this);
    // From 240 in steps of 0.75, the first swing within 2 degrees is 268.5, in the 38th step.
    // Several more steps lie in this range, so DESTROY makes sure that the ball strikes once.
    if (!DESTROY && std::abs(swing - straight_down) <= near_enough) {
        DESTROY = true;
        const Ref<obj_zidoduduru_statue> statue = the<obj_zidoduduru_statue>();
        // take_hit() takes at least one hit point from a hit that counts, so with 1 left such a
        // hit is the last.
        statue->hp = 1;
        statue->take_hit(-1, 9999, 8);
    }
    if (at_least(swing, gone_at)) destroy();
}

void obj_zidoduduru_singlescreen_annoying_object::draw() {
    const draw::Keep keep;
    draw::state().colour = rgb(95, 52, 23);
    // The rope comes first, so that the ball covers its end.
    draw::line(x, y, anchor_x, anchor_y, 4);
    draw_self();
}
