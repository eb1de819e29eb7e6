// An enemy that keeps its distance and shoots balls at the statue, slowly enough for Daroz to send them back.
#include "core/numbers.hpp"
#include "core/sound_restart.hpp"
#include "core/timed.hpp"
#include "minigames/arena/arena.hpp"
#include "minigames/arena/daroz.hpp"
#include "minigames/arena/enemy.hpp"
#include "minigames/arena/hazard.hpp"
#include "minigames/arena/statue.hpp"
#include "pictures/arena.hpp"
#include "pictures/effects.hpp"
#include "sounds/arena.hpp"

namespace {

// Frames of a shot, and of the rest between two.
constexpr int aims_at = 4, shoots_at = 18, lowers_at = 24, is_done_at = 40, rests_for = 32;
constexpr int waits_on_rope = 32, patience = 20;  // patience: it waits longer if Daroz is far away
constexpr double far_from_daroz = 320;

constexpr int farthest_step = 48;  // pixels from its landing point
constexpr draw::Point muzzle{36, -64};
constexpr double statue_middle = 80;

constexpr Text send_it_back{"* See a ball!? Send it back!", "arena_gunner_1"}, like_catch{"* Just like catch with pops!!", "arena_gunner_2"};

}  // namespace

// It waits, glides to its first place and shoots; after that it rests, glides to another place and
// shoots again, over and over. act() raises state_timer by one per call and begin() resets it, so
// the frame constants above count from the start of a state.
struct obj_zidoduduru_singlescreen_vezuroror_with_gun : Object<obj_zidoduduru_singlescreen_vezuroror_with_gun, obj_arena_gunner> {
    enum State { on_rope, comes, repositions, rests, shoots };

    void create() override {
        Parent::create();
        const Ref<obj_zidoduduru_gamecontroller> game = the_arena();
        // The exchange sets gunman_spawned while reading it, so later gunners in the same game
        // don't repeat the hints. The mode is tested first, so other modes leave the flag alone.
        if (game->mode != obj_zidoduduru_gamecontroller::protect_statue || std::exchange(game->gunman_spawned, true)) return;
        game->schedule.shout(send_it_back, 0, 120);
        game->schedule.shout(like_catch, 119, 120);
    }

    void act() override {
        state_timer++;
        const Ref<obj_zidoduduru_statue> statue = the<obj_zidoduduru_statue>();
        // The side is kept during a shot, because fire() uses it to place the ball at the muzzle.
        if (statue && state != shoots) facing = statue->x < x ? -1 : 1;
        if (state == on_rope && state_timer >= waits_on_rope) begin(comes);
        else if (state == comes || state == repositions) move();
        else if (state == rests && state_timer == rests_for) choose_place();
        else if (state == shoots) shoot();
    }

private:
    void begin(State next, int at = 0) { state = next, state_timer = at; }

    void move() {
        if (!glide(0.125, 6, 2)) return;
        speed = 0;
        // Starting at -20 puts the ball 38 frames away instead of 18. The first shot after its
        // arrival doesn't get this delay.
        const bool is_alone = state == repositions && std::abs(the_arena()->daroz->x - x) > far_from_daroz;
        begin(shoots, is_alone ? -patience : 0);
    }

    void choose_place() {
        // Measured from the starting point and not from where it stands now, so that many moves
        // don't add up to a long drift.
        desx = xstart + chance::whole(-farthest_step, farthest_step);
        desy = std::clamp(ystart + chance::whole(-farthest_step, farthest_step), the_arena()->yorig + 200, the_arena()->yorig + 384);
        begin(repositions);
    }

    void shoot() {
        // The timer rises by one per call, so each of these equal tests is met once per shot, even
        // when the count starts below zero.
        if (state_timer == aims_at) {
            flash = 10;
            wear(spr_zidoduduru_gunner_fire, 0);
        }
        if (state_timer == shoots_at) frame_speed = 0.25, fire();
        if (state_timer == lowers_at) frame_speed = 0;
        if (state_timer != is_done_at) return;
        wear(poses.idle, 0.25);
        begin(rests);
    }

    void fire() {
        const Ref<obj_zidoduduru_statue> statue = the<obj_zidoduduru_statue>();
        snd_restart(snd_arena_ball, 1, 0.75);
        const Ref<obj_zidoduduru_singlescreen_hazard> ball = make<obj_zidoduduru_singlescreen_hazard>(x + muzzle.x * facing, y + muzzle.y);
        ball->sprite = spr_tennis_ball_bullet;
        ball->xscale = ball->yscale = 2.5;
        ball->depth = depth - 1;
        ball->facing = facing;
        // Aimed from the ball's own position, which is already shifted to the muzzle, at a point
        // 80 pixels above the statue's y.
        ball->direction = direction_to(ball->x, ball->y, statue->x, statue->y - statue_middle);
        ball->speed = 3;
        scr_lerpvar(ball, &obj_zidoduduru_singlescreen_hazard::draw_angle, 0, 4320, 480);
    }
};
