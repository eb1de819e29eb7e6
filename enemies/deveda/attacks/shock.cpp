/*
 * Draws rings that grow and fade around a point, and streaks that shrink as they fly into it.
 */
#include "enemies/deveda/attacks/shock.hpp"

#include "core/timed.hpp"
#include "gfx/particles.hpp"
#include "gfx/shapes.hpp"
#include "pictures/effects.hpp"

void obj_knight_shock::draw() {
    constexpr double growth = 20, fades_for = 12, thickness = 5;
    // The wait is counted in draws, not steps. From alpha 1, a ring then lasts about 12 draws and
    // grows to nearly 240 pixels.
    if (appears_in-- > 0) return;
    radius += growth;
    alpha -= 1 / fades_for;
    if (alpha <= 0) return destroy();
    const draw::Keep keep;
    draw::state().alpha = alpha;
    scr_draw_circle_width_radius(x, y, radius, radius - thickness, 40);
}

void shock_rings(double x, double y, double depth) {
    constexpr int rings = 8, frames_between_rings = 2;
    for (int i = 0; i < rings; i++) {
        const Ref<obj_knight_shock> ring = make<obj_knight_shock>(x, y);
        ring->appears_in = i * frames_between_rings;
        ring->depth = depth;
    }
}

void suck_in(double far, double x, double y, int frames, double depth) {
    const double from = chance::below(360), from_x = x + x_towards(far, from), from_y = y + y_towards(far, from);
    const Ref<obj_particle_generic> streak = make<obj_particle_generic>(from_x, from_y);
    streak->sprite = spr_pixel_white_front;
    streak->angle = from + 180;
    streak->depth = depth;
    scr_lerpvar(streak, &Instance::xscale, 320, 2, frames);
    scr_lerpvar(streak, &Instance::yscale, 2, 0.5, frames);
    // The streak arrives in half the time and shrinks at the centre for the rest. The halving
    // drops a remainder: 15 frames give 7.
    scr_lerpvar(streak, &Instance::x, from_x, x, frames / 2, ease::sine);
    scr_lerpvar(streak, &Instance::y, from_y, y, frames / 2, ease::sine);
    // Removed only after the longest tweens have ended.
    scr_doom(streak, frames + 2);
}
