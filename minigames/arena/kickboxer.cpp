/*
 * Turns the approach, kick and leap of the parent class into a duel with hit points. act() hands
 * over to the parent unless he reels or has given up, so a hit also interrupts his kick. Daroz's
 * hits arrive in struck_by_daroz(), which starts the reeling and, when `hp` runs out, ends the
 * game.
 */
#include "minigames/arena/kickboxer.hpp"

#include "core/instances.hpp"
#include "core/sound_restart.hpp"
#include "core/sounds.hpp"
#include "gfx/shaders.hpp"
#include "minigames/arena/arena.hpp"
#include "minigames/arena/sparks.hpp"
#include "pictures/arena.hpp"
#include "pictures/palettes.hpp"
#include "sounds/arena.hpp"

using Kickboxer = obj_zidoduduru_singlescreen_kickboxin_darud;

Kickboxer::obj_zidoduduru_singlescreen_kickboxin_darud() {
    poses = {spr_zidoduduru_kickboxer_idle, spr_zidoduduru_kickboxer_hurt, spr_zidoduduru_kickboxer_hurt, spr_zidoduduru_kickboxer_hurt};
    kick_pose = spr_zidoduduru_kickboxer_kick;
    sprite = poses.idle;
    reach = 120, beside_daroz = 90;
}

void Kickboxer::create() {
    constexpr int looks_around_for = 40, in_a_hurry = 16;  // frames
    Parent::create();
    // Has to follow Parent::create(), so that what this object has scheduled there is dropped as
    // well.
    cancel_timed(this);
    ropeheight = 0;  // he stands there from the beginning, without a rope
    const Ref<obj_zidoduduru_gamecontroller> game = the_arena();
    alarm[0] = game->channels_change() ? 1 : game->mode == obj_zidoduduru_gamecontroller::last_ring ? in_a_hurry : looks_around_for;
}

void Kickboxer::act() {
    if (gives_up) return;
    if (reel_timer == 0) return Parent::act();
    // Set to 30 by a hit, this reaches 0 on the 30th call. The approach then starts afresh on the
    // next frame, with a new target.
    if (--reel_timer > 0) return;
    wear(poses.idle, 0.25);
    begin(approaches);
}

void Kickboxer::give_up() {
    gives_up = true;
    speed = 0;
    wear(spr_zidoduduru_kickboxer_gives_up, 0.125);
}

// strike() calls this just for kicks that count, so one that she withstands or sends back is no
// miss.
void Kickboxer::hits_daroz() {
    if (the_arena()->is_on()) the_arena()->missed();
}

void Kickboxer::struck_by_daroz(obj_zidoduduru_player& she) {
    constexpr int reels_for = 30;
    constexpr double points_a_hit = 5, flight_speed = 14, fly_off_speed = 24;
    const Ref<obj_zidoduduru_gamecontroller> game = the_arena();
    // One swing may touch him on several frames; without this test it could take more than one hit
    // point.
    if (reel_timer > 0 || gives_up) return;
    snd_restart(snd_arena_hit, 1, 0.9);
    she.lands_hit(6);
    game->shakes(10);
    game->score_on_air(points_a_hit);
    scr_zidoduduru_hiteffect(she, *this);
    wear(poses.hurt, 0.25);
    reel_timer = reels_for;
    const double away = she.myxcenter < x ? 0 : 180;  // sideways only, so that he stays on the floor
    // The first two hits leave hp at 2 and 1 and end here. The third goes on to the finish below.
    if (--hp > 0) return halt(std::max(she.memspeed, flight_speed), away);
    snd_play(snd_arena_breaks);
    game->mode = obj_zidoduduru_gamecontroller::decided;
    fly_off(poses.hurt, fly_off_speed, away);
    game->beat_all_enemies();
    game->forget_plans();
    game->over();
}

void Kickboxer::draw() {
    const double at_x = round_even(x) + shake_dx(), at_y = round_even(y) + fakeheight - rest_height + ropeheight;
    draw::sprite(spr_zidoduduru_shadow, 0, x, y, {2, 1.5, 0, colour::white, 0.3});
    pal_swap_set(spr_darud_palette, 1);
    draw::sprite(sprite, frame, at_x, at_y, {2.0 * facing, 2});
    // Ends the palette swap before the flash, which would otherwise be recoloured too.
    pal_swap_reset();
    if (flash > 0) draw_flash(*this, at_x, at_y, {2.0 * facing, 2}, colour::white, fade_flash());
}
