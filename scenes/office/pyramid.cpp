/*
 * Keeps ten markers stacked as a pyramid: step() puts them back at fixed offsets from one
 * position. A jump suspends this, for jump() leaves the markers to gravity and starts a countdown,
 * at whose end step() lines them up again. tip_hats() swaps sprites after staggered delays and
 * gives way once a jump has begun.
 */
#include "scenes/office/pyramid.hpp"

#include "core/instances.hpp"
#include "core/layers.hpp"
#include "core/timed.hpp"
#include "gfx/markers.hpp"
#include "pictures/vezuroror.hpp"

namespace {

struct Place {
    double x, y;
    int row;          // 0: the lowest
    int jumps_after;  // frames; the lowest row jumps first
};
// Entry i belongs to `figures[i]`, so the order matters: lowest_right() relies on entry 6 being
// the one at x + 70 in row 0.
constexpr Place places[] = {{-4, 0, 2, 13},  {-16, 72, 1, 8}, {16, 72, 1, 9},  {-26, 144, 0, 2}, {6, 144, 0, 3},
                            {38, 144, 0, 4}, {70, 144, 0, 5}, {48, 72, 1, 10}, {28, 0, 2, 14},   {0, -72, 3, 17}};
constexpr int lands_after = 44;

}  // namespace

void obj_shadow_pyramid::create() {
    for (std::size_t i = 0; i < figures.size(); i++) figures[i] = scr_dark_marker(x, y, spr_shadowman_idle_a);
    pose(spr_shadowman_idle_a, 0);
    come_forward(layer::standing_at(302));
}
void obj_shadow_pyramid::destroyed() {
    for (const Ref<obj_marker>& it : figures) safe_delete(it);
}

void obj_shadow_pyramid::step() {
    // Set to 44, the countdown skips 43 steps; in the 44th it reaches 0 and the shadows are put
    // back at once.
    if (jumps_for > 0 && --jumps_for > 0) return;
    for (std::size_t i = 0; i < figures.size(); i++) {
        figures[i]->gravity = figures[i]->vspeed = 0;
        setxy(figures[i], x + places[i].x, y + places[i].y);
    }
}

void obj_shadow_pyramid::pose(Sprite picture, double pace, bool in_step) {
    for (std::size_t i = 0; i < figures.size(); i++) {
        figures[i]->sprite = picture;
        figures[i]->frame = in_step ? 0 : static_cast<double>(i);
        figures[i]->frame_speed = pace;
    }
}
void obj_shadow_pyramid::come_forward(double to_depth) {
    for (std::size_t i = 0; i < figures.size(); i++) figures[i]->depth = to_depth + places[i].row;
}

void obj_shadow_pyramid::tip_hats() {
    constexpr int tips_for = 15;  // frames
    if (has_jumped) return;
    for (std::size_t i = 0; i < figures.size(); i++) {
        const auto pose_later = [&](Sprite picture, int frames) {
            scr_script_delayed(this, frames, [this, i, picture] {
                // Asked when the delay is over, so that a tip ordered before the jump can't
                // replace the frightened picture.
                if (!has_jumped) figures[i]->sprite = picture;
            });
        };
        pose_later(spr_shadowman_doffhat, places[i].jumps_after);
        pose_later(spr_shadowman_idle_a, places[i].jumps_after + tips_for);
    }
}

// The mower passes, and all jump with fright, one row after the other from below.
void obj_shadow_pyramid::jump() {
    has_jumped = true;
    jumps_for = lands_after;
    pose(spr_shadowman_playgameSurprised, 0);
    for (std::size_t i = 0; i < figures.size(); i++) {
        scr_limitval_upper(figures[i], &Instance::y, figures[i]->y, lands_after);
        figures[i]->gravity = 2;
        // Replaces the falling speed gathered while waiting. Against gravity 2, a speed of -8
        // lasts about 8 frames, so the top shadow, which starts at 17, is down well before 44.
        scr_delay_var(figures[i], &Instance::vspeed, -8, places[i].jumps_after);
    }
}
