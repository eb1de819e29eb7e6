/*
 * Runs a round in which Rova dodges falling flames until a clock of 22 seconds stops everything.
 * start_game() arms the clock and makes the spawner, whose alarm re-arms itself after each flame.
 * The clock, the spawner, the flames and Rova share one state, the controller's gameover, and
 * check it before they act. A hit sets stun and later invincible, which run down in Rova's step().
 * Rova should exist before the first flame, because a flame takes its floor from Rova's start.
 */
#include "minigames/chef/lone_cook.hpp"

#include "core/autoplay.hpp"
#include "core/controls.hpp"
#include "core/instances.hpp"
#include "core/layers.hpp"
#include "core/numbers.hpp"
#include "core/sounds.hpp"
#include "gfx/animations.hpp"
#include "pictures/battle_poses.hpp"
#include "pictures/chef.hpp"
#include "pictures/heroes.hpp"
#include "sounds/chef.hpp"
#include "sounds/moves.hpp"

namespace {
constexpr double reach = 104, middle = 320;  // smaller than `fire_reach`, so that no corner is safe
constexpr double top_speed = 8, jump_speed = 12, speed_in_air = 4;
constexpr int stunned_for = 40, blinks_for = 60;
constexpr double fire_reach = 124, floor_below_rova = 40, above_the_view = -16;
}  // namespace

// --- Fire --------------------------------------------------------------------------------------------------------------------------------

struct obj_ch3_b4_chef_fire : Object<obj_ch3_b4_chef_fire>, Hurts {
    bool hurts() const override { return true; }

    void create() override {
        sprite = spr_chefs_fire;
        frame_speed = 1;
        xscale = yscale = 2;
        depth = layer::spotlight;
        x = middle + chance::one_of({-1, 1}) * chance::whole(0, static_cast<int>(fire_reach));
        if (const Ref<> rova = the<obj_ch3_b4_chef_rova>()) floor_y = rova->ystart + floor_below_rova;
    }
    void begin_step() override {
        const Ref<obj_ch3_b4_chef_controller> game = the<obj_ch3_b4_chef_controller>();
        if (game->gameover) {
            vspeed = frame_speed = 0;
            return;
        }
        // The fall gets a little faster as the clock runs down: 3 + 68 / 60, about 4.1, at 22
        // seconds and about 4.5 at the last one.
        vspeed = 3 + (90 - game->timer) / 60.0;
        if (y < floor_y) return;
        y = floor_y;
        destroy();
    }
    // A landing and a hit on Rova both end in destroy(), so either way a still picture of the
    // flame is left to flicker out.
    void destroyed() override {
        const Ref<obj_flickerdie> rest = make<obj_flickerdie>(x, y);
        scr_image_copy(rest, this);
        rest->frame_speed = 0;
    }

private:
    double floor_y = 320;
};

// Creates the fire. The intervals get shorter during the first third of the time.
struct obj_ch3_b4_chef_spawner : Object<obj_ch3_b4_chef_spawner> {
    void create() override { alarm[0] = 30 + chance::whole(0, 30); }
    void alarm0() override {
        constexpr double no_faster_below = 15;
        const Ref<obj_ch3_b4_chef_controller> game = the<obj_ch3_b4_chef_controller>();
        // Returning before the alarm is set again ends the chain, so no more flames come after the
        // game.
        if (game->gameover) return;
        make<obj_ch3_b4_chef_fire>(x, y);
        // At 22 seconds hurry is 0 and the wait is 57 / 2, rounded to 29 frames. At 15 seconds it
        // is 7 / 22 and the wait is 24, and there it stays.
        const double all = game->timer_max, hurry = (all - std::clamp<double>(game->timer, no_faster_below, all)) / all;
        alarm[0] = static_cast<int>(std::lround((57 - 30 * hurry) / 2));
    }
    void draw() override {}
};

// --- The clock ----------------------------------------------------------------------------------------------------------------------

void obj_ch3_b4_chef_controller::start_game() {
    constexpr int first_fire = 5;
    alarm[0] = world::frames_per_second;
    // This replaces the longer random wait from the spawner's create().
    make<obj_ch3_b4_chef_spawner>(0, above_the_view)->alarm[0] = first_fire;
}

void obj_ch3_b4_chef_controller::alarm0() {
    gamestart = true;
    if (gameover) return;
    alarm[0] = world::frames_per_second;
    if (--timer > 0) return;
    gameover = true;
    // Rova's step() does nothing from now on, so a jump has to be frozen here, and a blink that
    // stopped at 0.3 has to be made opaque.
    for (obj_ch3_b4_chef_rova& it : each<obj_ch3_b4_chef_rova>()) it.frame_speed = it.speed = it.gravity = 0, it.alpha = 1;
}

// --- Rova --------------------------------------------------------------------------------------------------------------------------------

void obj_ch3_b4_chef_rova::create() {
    xscale = yscale = 2;
    depth = layer::spotlight + 10;
    sprite = spr_rova_chef;
}

void obj_ch3_b4_chef_rova::step() {
    const Ref<obj_ch3_b4_chef_controller> game = the<obj_ch3_b4_chef_controller>();
    if (game && game->gameover) return;
    // The count goes from 60 to 59 first, so odd values are faint and even ones solid, and the
    // last frame, 0, leaves Rova solid.
    alpha = invincible > 0 && --invincible % 2 == 1 ? 0.3 : 1;
    const double inside = std::clamp(x, xstart - reach, xstart + reach);
    if (!same(x, inside)) x = inside, hspeed = 0;
    if (stun > 0) return lie();
    // Lands one frame early if the next move would reach the floor. With ystart 280 and vspeed 11,
    // that is from y 269 on. The test for vspeed > 0 keeps a jump from ending as it starts.
    if (flies && vspeed > 0 && y >= ystart - vspeed) {
        flies = false;
        gravity = vspeed = 0;
        y = ystart;
    }
    // run() is skipped in the air, so Rova can't steer there and keeps the hspeed of the take-off.
    if (crouch_timer > 0 && --crouch_timer == 0) jump();
    else if (!flies && crouch_timer == 0) run();
}

void obj_ch3_b4_chef_rova::run() {
    const int input = right_h() ? 1 : left_h() ? -1 : 0;
    hspeed = scr_approach(hspeed, input * top_speed, 2 * top_speed / 3);
    // Shortens the last move to end exactly at the limit: with xstart 320, x 420 and hspeed 8,
    // only 4 are left.
    hspeed = std::clamp(x + hspeed, xstart - reach, xstart + reach) - x;  // at the end of the way Rova stands
    const bool stands = std::abs(hspeed) <= 0.5;
    sprite = stands ? spr_rova_chef : spr_rova_chef_walk;
    frame_speed = stands ? 0.1 : 0.35 * input;
    if (!button2_p()) return;
    crouch_timer = 1;
    sprite = spr_rova_chef_squat;
}

void obj_ch3_b4_chef_rova::jump() {
    flies = true;
    // A run at full speed is cut from 8 to 4 here.
    hspeed = std::clamp(hspeed, -speed_in_air, speed_in_air);
    vspeed = -jump_speed;
    gravity_direction = 270;
    gravity = 1;
    sprite = spr_rovab_pirouette_plate;
    frame_speed = hspeed < 0 ? -0.5 : 0.5;
    snd_play(snd_jump);
}

void obj_ch3_b4_chef_rova::collisions(Touch<obj_ch3_b4_chef_rova>& when) { when.touches<&obj_ch3_b4_chef_rova::touch_fire>(); }

// Fire only stuns Rova for a moment.
void obj_ch3_b4_chef_rova::touch_fire(obj_ch3_b4_chef_fire& fire) {
    if (stun > 0 || invincible > 0 || the<obj_ch3_b4_chef_controller>()->gameover) return;
    fire.destroy();
    snd_play_pitch(snd_food_burn, 1.2);
    stun = stunned_for;
    crouch_timer = 0;
    // step() lands Rova only while flies is set, so lie() has to finish this fall. The stun must
    // outlast it: even from the top of a jump it takes little more than 20 of the 40 frames.
    flies = false;
    hspeed = 0;
    vspeed = -8;
    gravity_direction = 270;
    gravity = 1;
    sprite = spr_chefs_rova_stun;
    frame = frame_speed = 0;
}

void obj_ch3_b4_chef_rova::lie() {
    if (vspeed > 0 && y >= ystart - vspeed) {
        y = ystart;
        vspeed = gravity = 0;
        frame = 1;
    }
    if (--stun == 0) invincible = blinks_for;
}
