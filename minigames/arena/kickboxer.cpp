// The statue has come alive. Three blows, and it would rather be a statue again.
#include "core/instances.hpp"
#include "core/sounds.hpp"
#include "gfx/shaders.hpp"
#include "minigames/arena/arena.hpp"
#include "minigames/arena/daroz.hpp"
#include "minigames/arena/hazard.hpp"
#include "minigames/arena/karate.hpp"
#include "minigames/arena/sparks.hpp"
#include "pictures/arena.hpp"
#include "pictures/palettes.hpp"
#include "sounds/arena.hpp"

struct obj_zidoduduru_singlescreen_kickboxin_darud : Object<obj_zidoduduru_singlescreen_kickboxin_darud, obj_zidoduduru_singlescreen_karadarud> {
    double maxhp = 3, hp = 3;
    FIELDS(hp, maxhp)

    obj_zidoduduru_singlescreen_kickboxin_darud() {
        poses = {spr_zidoduduru_kickboxer_idle, spr_zidoduduru_kickboxer_hurt, spr_zidoduduru_kickboxer_hurt, spr_zidoduduru_kickboxer_hurt};
        kick_pose = spr_zidoduduru_kickboxer_kick;
        sprite = poses.idle;
        reach = 120, beside_her = 90;
    }

    void create() override {
        constexpr int looks_around_for = 40, in_a_hurry = 16;  // frames
        Parent::create();
        cancel_timed(this);
        ropeheight = 0;  // he has been here all the time
        const Ref<obj_zidoduduru_gamecontroller> game = the_arena();
        alarm[0] = game->surfs() ? 1 : game->mode == obj_zidoduduru_gamecontroller::last_ring ? in_a_hurry : looks_around_for;
    }

    void act() override {
        if (gives_up) return;
        if (reels > 0) {
            if (--reels == 0) wear(poses.idle, 0.25), begin(approaches);
            return;
        }
        Parent::act();
    }
    void give_up() override {
        gives_up = true;
        speed = 0;
        wear(spr_zidoduduru_kickboxer_gives_up, 0.125);
    }
    void struck_by(obj_arena_flier&) override {}

    void draw() override {
        pal_swap_set(spr_darud_palette, 1);
        draw::sprite(sprite, frame, round_even(x) + shake_dx(), round_even(y) + fakeheight - rest_height, {2.0 * facing, 2});
        pal_swap_reset();
        if (flash > 0) draw_flash(*this, round_even(x), round_even(y) + fakeheight - rest_height, {2.0 * facing, 2}, colour::white, flash / 10.0);
    }

protected:
    void hits_her() override { the_arena()->missed(); }

    void struck_by_daroz(obj_zidoduduru_player& she) override {
        constexpr int reels_for = 30;  // frames in which nobody can hit him again
        const Ref<obj_zidoduduru_gamecontroller> game = the_arena();
        if (reels > 0 || gives_up) return;
        snd_stop(snd_arena_hit);
        snd_play(snd_arena_hit, 1, 0.9);
        she.lands_hit(6);
        game->shakes(10);
        game->score_on_air(5);
        scr_zidoduduru_hiteffect(she, *this);
        wear(poses.hurt, 0.25);
        halt(std::max(she.memspeed, 14.0), she.memdir);
        reels = reels_for;
        if (--hp > 0) return;
        snd_play(snd_arena_breaks);
        game->mode = obj_zidoduduru_gamecontroller::decided;
        fly_off(poses.hurt, 24, she.memdir);
        game->beat_everybody();
        game->forget_plans();
        game->over();
    }
    void struck_by_ball(obj_zidoduduru_singlescreen_hazard&) override {}

private:
    int reels = 0;
    bool gives_up = false;
};
