/*
 * Runs an enemy's attack as a cycle of states timed by `state_timer`: approach Daroz, flash as a
 * warning, kick, leap back, hop about, approach again. act() tests the states in that order, so a
 * state begun by one test has its first frame at once, except that the return from hops to
 * approaches waits for the next frame. begin() zeroes the timer and ends an active kick; while
 * `kickactive` is set, strike() looks for a hit.
 */
#include "minigames/arena/karate.hpp"

#include "core/numbers.hpp"
#include "core/sound_restart.hpp"
#include "core/sounds.hpp"
#include "minigames/arena/arena.hpp"
#include "minigames/arena/daroz.hpp"
#include "pictures/arena.hpp"
#include "sounds/arena.hpp"

namespace {
constexpr int winds_back_at = 10, kicks_at = 14, kick_hits_for = 6, leaps_after = 21;  // frames
constexpr double wind_back_speed = 8, kick_speed = 18, hop_speed = 4;                  // pixels per frame

using Karate = obj_zidoduduru_singlescreen_karadarud;
}  // namespace

Karate::obj_zidoduduru_singlescreen_karadarud() {
    value = 2;
    damage = 15, knockback = 8;
    poses = {spr_zidoduduru_karadarud_idle, spr_zidoduduru_karadarud_hurt, spr_zidoduduru_karadarud_hurt, spr_zidoduduru_karadarud_hurt};
    kick_pose = spr_zidoduduru_karadarud_kick;
    sprite = poses.idle;
}

void Karate::act() {
    if (state == approaches) approach();
    if (state == flashes) flash_up();
    if (state == kicks) kick_on();
    if (state == hops) hop();
    if (kickactive) strike();
}

void Karate::approach() {
    constexpr double close_enough = 8, margin = 20;
    const Ref<obj_zidoduduru_gamecontroller> game = the_arena();
    const obj_zidoduduru_player& she = *game->daroz;
    // The target is chosen on the first frame and does not follow her afterwards. An enemy to her
    // left has facing 1: with her centre at 500 and beside_daroz at 40, it heads for 460.
    if (++state_timer == 1) {
        facing = she.myxcenter < x ? -1 : 1;
        desx = std::clamp(she.myxcenter - beside_daroz * facing, game->xorig + margin, game->xorig + game->width - margin);
        desy = std::clamp(she.myycenter + 58 + chance::whole(-24, 24), game->yorig + 200, game->yorig + 384);
        if (distance(x, y, desx, desy) <= close_enough) desx = x, desy = y;
    }
    if (glide(0.25, 8, 1)) begin(flashes);
}

void Karate::flash_up() {
    if (state_timer == 0) {
        frame = frame_speed = 0;
        flash = 10;
        snd_restart(snd_arena_kick_coming, 0.7, 1.2);
    }
    if (state_timer == winds_back_at) hspeed = -wind_back_speed * facing;
    if (state_timer++ < kicks_at) return;
    flash = 0;
    begin(kicks);
    // Has to come after begin(), which clears it.
    kickactive = true;
    has_hit = false;
    wear(kick_pose, 0.5);
    hspeed = kick_speed * facing;
    friction = 0.35;
}

void Karate::kick_on() {
    // The timer is 0 on the kick's first frame, so strike() runs on six frames, 0 to 5.
    if (state_timer == kick_hits_for) kickactive = false;
    if (state_timer++ == leaps_after) leap_back();
}
void Karate::leap_back() {
    begin(hops);
    // From -2, the third jump raises the count to 1 and hop() cancels it in the same frame, so two
    // are carried out. From 0, none is.
    hopcount = -chance::whole(0, 2);
    wear(poses.idle, 0.25);
    direction = facing == 1 ? chance::whole(135, 225) : chance::whole(-45, 45);
    speed = chance::whole(4, 8);
    fakevspeed = -8;
}

// Hops back and forth on one spot for a while, then attacks again.
void Karate::hop() {
    state_timer++;
    const bool is_still = same(hspeed, 0);
    const auto jump = [this](int way) {
        hspeed = hop_speed * way;
        friction = 0.5;
        fakevspeed = -3 - chance::whole(0, 1);
        hopcount++;
    };
    // The jump to the right needs its exact frame and is skipped if the enemy still slides then.
    // The one to the left uses >=, so it is merely delayed, and it restarts the timer.
    if (is_still && state_timer == next_right) jump(1), next_right = about(30);
    else if (is_still && state_timer >= next_left) jump(-1), state_timer = 0, next_left = about(60);
    if (is_still && same(fakeheight, rest_height)) facing = the_arena()->daroz->myxcenter < x ? -1 : 1;
    if (hopcount < 1) return;
    hspeed = fakevspeed = 0;
    begin(approaches);
}

void Karate::strike() {
    const Ref<obj_zidoduduru_player> she = the_arena()->daroz;
    const OtherShape feet_only(she, spr_zidoduduru_daroz_hit_mask);
    // Facing left at x = 300 with a reach of 64, back is 316 and front 236; hence the min and max
    // below.
    const double back = x - 16 * facing, front = x + reach * facing;
    if (has_hit || !touches_rectangle(*she, std::min(back, front), y - 22, std::max(back, front), y + 14)) return;
    has_hit = true;
    snd_play(snd_arena_hit, 1, 0.75);
    // Read before take_hit(), which may change her state. Even a hit that does not count uses up
    // the kick.
    const bool counts = !she->invuln && !she->sends_back();
    she->take_hit(facing, damage, knockback);
    if (counts) hits_daroz();
}

struct obj_zidoduduru_singlescreen_vezuroror_red : Object<obj_zidoduduru_singlescreen_vezuroror_red, obj_zidoduduru_singlescreen_karadarud> {
    obj_zidoduduru_singlescreen_vezuroror_red() {
        value = 1;
        poses = {spr_zidoduduru_vezuroror_idle, spr_zidoduduru_vezuroror_hurt, spr_zidoduduru_vezuroror_spin, spr_zidoduduru_vezuroror_spin_large};
        kick_pose = spr_zidoduduru_vezuroror_kick;
        sprite = poses.idle;
        colour = rgb(255, 110, 110);
    }
};
