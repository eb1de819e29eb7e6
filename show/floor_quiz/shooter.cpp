/*
 * Plays one television's turn by its timer: static, a face, a star thrown at Rova, static again,
 * then dark. It doesn't remove itself; the wall that made it does that once all are dark.
 */
#include "show/floor_quiz/shooter.hpp"

#include "battle/hits.hpp"
#include "core/instances.hpp"
#include "core/sounds.hpp"
#include "overworld/spades.hpp"
#include "overworld/walking/player.hpp"
#include "pictures/halls.hpp"
#include "pictures/suits.hpp"
#include "pictures/tv_world.hpp"
#include "sounds/moves.hpp"

namespace {
constexpr int wakes_at = 10, fires_at = 17, rustles_again_at = 32, dark_at = 48;  // frames
constexpr int star_lives = 60, star_arrives = 48;
}  // namespace

obj_dw_ch3_teevie_shooter::obj_dw_ch3_teevie_shooter() {
    sprite = spr_dw_teevie_tv_static;
    xscale = yscale = 2;
    frame_speed = 0.2;
    // The wall draws it below the casings, so it must not draw itself as well.
    visible = false;
}

void obj_dw_ch3_teevie_shooter::step() {
    timer++;
    if (timer == wakes_at) {
        sprite = spr_dw_teevie_quiz_shooter;
        frame = frame_speed = 0;
    }
    if (timer == fires_at) {
        frame = 1;
        const double half = width() / 2;
        const Ref<obj_overworld_spade> star = make<obj_overworld_spade>(x + half, y + half);
        const Ref<obj_mainchara> rova = the<obj_mainchara>();
        star->sprite = spr_starbullet_test;
        star->alpha = 0.5;  // it comes out of the glass
        star->target = aim::everybody;
        star->effect = true;
        star->spin = 12;
        star->depth = rova->depth - 100;
        // Only the sideways speed is aimed: 96 pixels to go give 2 per frame for 48 frames. The
        // star rises for about 16 frames, is back at its first height after about 32, and then
        // falls on towards the floor.
        star->hspeed = (rova->x + 16 + chance::between(-30, 30) - star->x) / star_arrives;
        star->vspeed = -8;
        star->gravity = 0.5;
        scr_doom(star, star_lives);
        snd_play(snd_wing, 1, 1.4);
    }
    if (timer == rustles_again_at) {
        sprite = spr_dw_teevie_tv_static;
        frame_speed = 0.2;
    }
    if (timer == dark_at) is_lit = false;
}
