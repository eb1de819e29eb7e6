/*
 * Queues the effects that the knight's scenes share: a pulsing darkness, the knight's picture and
 * slides, and a blackout crossed by a streak. They work on the figures and covers of KnightStage,
 * which must be made before a command is queued, as their Refs are read at that moment. The
 * blackout makes and destroys a cover of its own.
 */
#include "scenes/snow/knight_stage.hpp"

#include <algorithm>
#include <cmath>

#include "core/instances.hpp"
#include "core/sounds.hpp"
#include "scenes/cover.hpp"
#include "sounds/impacts.hpp"

void KnightStage::c_darken_snow(int frames_ago) const {
    c_script_repeat(black, 1, [black = black, time = frames_ago]() mutable {
        constexpr double darkest = 0.4, pulse = 0.08;
        time++;
        // At time 60 this gives about 0.2 - 0.08 = 0.12. From 120 on the base is 0.4, so the upper
        // half of the wave is cut off and alpha stays between 0.32 and 0.4.
        black->alpha = std::clamp(darkest * std::min(time / double{frames_to_darken}, 1.0) + pulse * std::sin(pulse * time), 0.0, darkest);
    });
}

void KnightStage::c_knight(Sprite picture, double frame, double speed) const {
    c_var_instance(knight, &Instance::sprite, picture);
    c_var_instance(knight, &Instance::frame, frame);
    c_var_instance(knight, &Instance::frame_speed, speed);
}

void KnightStage::c_slide_knight(double x, int frames, double curve, ease::Way way) const {
    c_var_lerp_to_instance(knight, &Instance::x, x, frames, curve, way);
}

void KnightStage::c_black_out(double streak_x, double streak_y, int frames) const {
    c_script([streak = streak, streak_x, streak_y] {
        for (const double pitch : {0.06, 0.1, 0.12, 0.18, 0.24}) snd_play_x(snd_sword, 1, pitch * 4);
        setxy(streak, streak_x, streak_y);
        streak->visible = true;
        streak->angle = 24;
        scr_lerpvar(streak, &Instance::xscale, 0, 14, 6, ease::cubic, ease::out);
        scr_lerpvar(streak, &Instance::yscale, 3, 0, 40, ease::cubic, ease::out);
    });
    const Ref<obj_marker> night = cover(colour::black, streak->depth + 5, 0);
    c_var_instance(night, &Instance::alpha, 1);
    c_wait(frames);
    c_script([night, streak = streak] {
        night->destroy();
        streak->visible = false;
    });
}
