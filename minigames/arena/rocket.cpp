// An enemy that never walks. It fires large, slow balls straight across the floor.
#include "core/sound_restart.hpp"
#include "minigames/arena/arena.hpp"
#include "minigames/arena/enemy.hpp"
#include "minigames/arena/statue.hpp"
#include "pictures/arena.hpp"
#include "pictures/effects.hpp"
#include "sounds/arena.hpp"

namespace {
constexpr int aims_at = 1, fires_at = 19, lowers_at = 28, rests_for = 60, first_rest = 30;  // frames
constexpr double muzzle = 36, muzzle_height = 42;
}  // namespace

struct obj_zidoduduru_singlescreen_vezuroror_with_rpg : Object<obj_zidoduduru_singlescreen_vezuroror_with_rpg, obj_arena_gunner> {
    enum State { on_rope, rests, fires };

    obj_zidoduduru_singlescreen_vezuroror_with_rpg() { strikes_until_lifted = true; }
    void alarm0() override { state = rests, state_timer = first_rest; }
    void takes_off() override {
        Parent::takes_off();
        poses.hurt = sprite;  // the rope pulls it out in the same pose
    }

    void act() override {
        if (const Ref<obj_zidoduduru_statue> statue = the<obj_zidoduduru_statue>()) facing = statue->x < x ? -1 : 1;
        if (state == on_rope) return;
        if (state == rests && ++state_timer >= rests_for) state = fires, state_timer = 0;  // this frame is its first one
        if (state != fires) return;
        state_timer++;
        if (state_timer == aims_at) flash = 10, wear(spr_zidoduduru_gunner_fire, 0);
        if (state_timer == fires_at) fire();
        if (state_timer == lowers_at) wear(poses.idle, 0.25), state = rests, state_timer = 0;
    }

private:
    // Fires to the statue's side, or straight up from directly above or below the statue.
    void fire() {
        const Ref<obj_zidoduduru_statue> statue = the<obj_zidoduduru_statue>();
        const double shoot_angle = statue && same(statue->x, x) ? 90 : facing == 1 ? 0 : 180;
        frame_speed = 0.25;
        snd_restart(snd_arena_ball, 1, 0.55);
        const Ref<obj_zidoduduru_singlescreen_hazard> ball =
            make<obj_zidoduduru_singlescreen_hazard>(x + x_towards(muzzle, shoot_angle), y - muzzle_height + y_towards(muzzle, shoot_angle));
        ball->sprite = spr_basketball_ball_bullet;
        ball->xscale = ball->yscale = 4;
        ball->depth = depth - 1;
        ball->facing = facing;
        ball->damage = ball->knockback = 20;
        ball->direction = shoot_angle;
        ball->speed = 3;
        scr_lerpvar(ball, &obj_zidoduduru_singlescreen_hazard::draw_angle, 0, -4320 * facing, 480);
    }
};
