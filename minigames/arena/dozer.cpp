/*
 * Runs an enemy that drives at the statue, rams it, leaps back and comes again. The base class
 * lets it down on the rope; alarm5() then arms the shovel, and from there step() both drives and
 * pushes Daroz. A hit from behind, or instant_defeat(), leads to fall_apart(), which throws the
 * pieces and hands the driver over to timed changes of the rope height. The facing is chosen once,
 * in create(), and drive(), the shovel, the protected front and the drawing all depend on it.
 */
#include "minigames/arena/dozer.hpp"

#include "core/globals.hpp"
#include "core/numbers.hpp"
#include "core/sound_restart.hpp"
#include "core/sounds.hpp"
#include "core/timed.hpp"
#include "core/view.hpp"
#include "minigames/arena/arena.hpp"
#include "minigames/arena/daroz.hpp"
#include "minigames/arena/debris.hpp"
#include "minigames/arena/sparks.hpp"
#include "minigames/arena/statue.hpp"
#include "pictures/arena.hpp"
#include "sounds/arena.hpp"

namespace {

constexpr int lands_after = 16;                        // frames
constexpr double fastest = 3, acceleration = 0.1;      // pixels per frame, and their growth per frame
constexpr double rams_at = 64, recoil = 40;            // pixels: how close it drives to the statue, and how far it leaps back after the blow
constexpr double shovel_from = 26, shovel_to = 38;     // pixels in front of its centre
constexpr double push_distance = 10, push_speed = 15;  // how far, and at least how fast, Daroz is thrown back when she dashes into it
constexpr double back_starts = 18;                     // pixels in front of its centre; further ahead it can't be hit
constexpr double mirrored = 6;
constexpr Colour rope_brown = rgb(95, 52, 23);

constexpr Text more_dozers{"* More dozers!! Daroz!! Don't let them scrap me!!!", "arena_more_dozers"};

using Dozer = obj_zidoduduru_singlescreen_vezuroror_in_dozer;

}  // namespace

Dozer::obj_zidoduduru_singlescreen_vezuroror_in_dozer() {
    value = 10;
    damage = 15, knockback = 10;
    sprite = spr_zidoduduru_dozer;
    frame_speed = 0;
    fakeheight = 0;
    landing_ease = ease::in;  // with a bump
}

void Dozer::create() {
    Parent::create();
    const Ref<obj_zidoduduru_gamecontroller> game = the_arena();
    // A dozer at 500 with the statue at 300 faces left, because 300 is less than 476. Without a
    // statue the facing stays 1.
    if (const Ref<obj_zidoduduru_statue> statue = the<obj_zidoduduru_statue>()) facing = statue->x < x - 24 ? -1 : 1;
    alarm[5] = lands_after;
    snd_play(snd_arena_drop, 0.5, 1.2);
    constexpr int second_dozer = 2;
    // The count stops at two, so that the third dozer doesn't shout again.
    if (game->dozer_count < second_dozer && ++game->dozer_count == second_dozer) game->schedule.shout(more_dozers, 15, 150);
}

void Dozer::alarm5() {
    blockable = true;
    the_arena()->shakes(5);
    snd_stop(snd_arena_drop);
    snd_play(snd_arena_lands);
}

void Dozer::step() {
    depth = the_arena()->depth_at(y);
    // A beaten one needs nothing more from here: the timed calls of fall_apart() raise and remove
    // it.
    if (stands_still() || is_beaten) return;
    drive();
    if (blockable) push_daroz();
    hitdir = direction;
    hitspeed = speed;
    myxcenter = x, myycenter = y;
}

void Dozer::drive() {
    const Ref<obj_zidoduduru_statue> statue = the<obj_zidoduduru_statue>();
    if (!statue) return;
    // Full speed is reached after 30 frames and is kept after a blow. A leap from 64 to 104 pixels
    // away is therefore made up in 14 frames, and the next blow follows.
    dozing_speed = std::min(fastest, dozing_speed + acceleration);
    if (std::abs(x - statue->x) > rams_at) {
        x = scr_approach(x, statue->x, dozing_speed);
        return;
    }
    x -= recoil * facing;
    statue->take_hit(facing, damage, knockback);
}

// Hurts Daroz if she touches the shovel. If she dashes into it, she is only thrown back.
void Dozer::push_daroz() {
    const Ref<obj_zidoduduru_player> she = the_arena()->daroz;
    // Her usual mask comes back when this goes out of scope, so each early return below restores
    // it too.
    const OtherShape lower_half(she, spr_zidoduduru_daroz_dozer_mask);
    // Multiplying by the facing turns a difference in x into a distance ahead. A dozer at 400 that
    // faces left finds her at x 300 to be 68 ahead: (332 - 400) * -1.
    if (she->invuln || !she->canmove || (she->x + 32 - x) * facing <= 28) return;
    // The edges swap when it faces left: at 400 they are 374 and 362, so min and max put them in
    // order.
    if (!touches_rectangle(*she, std::min(x + shovel_from * facing, x + shovel_to * facing), y - 32, std::max(x + shovel_from * facing, x + shovel_to * facing),
                           y + 12))
        return;
    flash = 10;
    snd_restart(snd_arena_armour);
    if (she->dashcon != obj_zidoduduru_player::dashes) return she->take_hit_unblockable(facing, damage, knockback);
    she->x += push_distance * facing;
    // She flies the way the dozer faces. Dashing at 24 against it gives 18; at 16 it would be 12,
    // so the least speed of 15 applies.
    she->thrown(facing > 0 ? 0 : 180, std::max(-0.75 * she->hspeed * facing, push_speed));
}

void Dozer::struck_by_daroz(obj_zidoduduru_player& she) {
    const OtherShape lower_half(the_arena()->daroz, spr_zidoduduru_daroz_dozer_mask);
    // With the dozer at 300 facing right, her centre must be left of 318. The touch is tested here
    // with the other mask, which is in place until the method returns.
    if (!touch(*this, she) || (she.myxcenter - x) * facing >= back_starts) return;
    const Ref<obj_zidoduduru_gamecontroller> game = the_arena();
    snd_restart(snd_arena_hit);
    snd_play(snd_arena_breaks);
    she.lands_hit(6);
    game->shakes(8);
    // Sets is_beaten, so it has to come before check_enemies().
    fall_apart();
    scr_zidoduduru_hiteffect(she, *this);
    game->check_enemies();
    game->score_change(value);
}

void Dozer::instant_defeat() {
    if (is_beaten) return;
    // The descent may still be changing the rope height, and would work against the movement that
    // fall_apart() starts.
    if (!same(ropeheight, 0)) cancel_timed(this);
    // A landing that is still due would set blockable again after fall_apart() has cleared it.
    alarm[5] = 0;
    fall_apart();
    the_arena()->check_enemies();
}

void Dozer::fall_apart() {
    constexpr double rope_dip = 16;
    constexpr int dips_for = 8, rises_for = 24, gone_after = 44;  // frames
    constexpr struct {
        int picture;
        double side, height, pace, up;
    } pieces[] = {{0, -34, 74, -3, 8}, {2, 34, 74, 3, 8}, {1, -34, 16, -4, 5}, {3, 34, 16, 4, 5}};
    // The offsets and paces are written for a dozer that faces right. Facing left at x 200, the
    // first piece starts at 234 and flies right at 3 instead of left.
    for (const auto& [picture, side, height, pace, up] : pieces)
        throw_part(spr_zidoduduru_dozer_pieces, picture, {x + side * facing, y - height}, y, {pace * facing, -up}, depth - 1)->xscale *= facing;

    sprite = spr_zidoduduru_vezuroror_driver;
    frame = 0;
    is_beaten = true;
    blockable = false;
    flash = 0;
    const Ref<Dozer> self = this;
    const double low = ropeheight + rope_dip;
    scr_lerpvar(self, &Dozer::ropeheight, ropeheight, low, dips_for, ease::sine, ease::out);
    // Starts at the height where the dip ends, so the rope doesn't jump. The rise is over after 32
    // frames, 12 before the figure is destroyed.
    scr_script_delayed(self, dips_for, [self, low] { scr_lerpvar(self, &Dozer::ropeheight, low, in_the_air, rises_for, ease::sine, ease::in); });
    scr_script_delayed(self, gone_after, [self] { self->destroy(); });  // unlike scr_doom(), this is cancelled when the game is over
}

void Dozer::draw() {
    const draw::Keep keep;
    draw::state().colour = rope_brown;
    draw::line(x - 16 * facing, the_arena()->yorig, x - 16 * facing, y - 16 + ropeheight, 4);
    // The driver alone hangs 16 pixels behind the centre, which is where the rope is drawn.
    const double driver_dx = is_beaten ? -16 * facing : 0, driver_dy = is_beaten ? -24 : 0;
    const double at_x = round_even(x) + driver_dx - (facing == 1 ? 0 : mirrored), at_y = round_even(y) + ropeheight + driver_dy;
    const draw::Look look{2.0 * facing, 2};
    draw::sprite(sprite, frame, at_x, at_y, look);
    if (flash <= 0) return;
    draw::state().solid = true;
    // fade_flash() also counts down, so it must be called once per drawing: a flash of 10 is drawn
    // at 1.0, then 0.9, down to 0.1.
    draw::sprite(spr_zidoduduru_dogdozer_shield, 0, at_x, at_y, {look.xscale, look.yscale, 0, colour::white, fade_flash()});
}

void Dozer::draw_mark() {
    constexpr double unseen = 32, from_edge = 8;
    const double half = camerawidth() / 2, middle = camerax() + half;
    // In a view 640 wide the mark appears once the dozer is more than 352 pixels from the middle,
    // and sits about 312 from it.
    if (std::abs(x - middle) <= half + unseen) return;
    const int side = x < middle ? -1 : 1;
    const double at_x = middle + side * (half - from_edge) - 2 * std::sin(0.4 * global::time);
    const draw::Look look{0.75 * side * mark_counter, 0.75 * mark_counter};
    draw::sprite(spr_zidoduduru_marker_danger, 0, at_x, y - 48, look);
    if (std::fmod(global::time, 6) < 3) draw::sprite(spr_zidoduduru_marker_danger, 1, at_x, y - 48, look);
}
