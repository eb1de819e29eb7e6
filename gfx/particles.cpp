/*
 * Advances small visual effects one frame at a time by changing their alpha, scale, angle or
 * counters, and destroys those that have run out; the glow just keeps pulsating.
 */
#include "gfx/particles.hpp"

#include "core/instances.hpp"
#include "core/layers.hpp"
#include "core/numbers.hpp"
#include "pictures/effects.hpp"

obj_particle_generic::obj_particle_generic() { sprite = spr_pixel_white; }

void obj_particle_generic::step() {
    alpha = scr_approach(alpha, 0, fade_rate);
    xscale = scr_approach(xscale, 0, shrink_rate);
    yscale = scr_approach(yscale, 0, shrink_rate);
    const double left = std::min({alpha, std::abs(xscale), std::abs(yscale)});
    // The smallest of alpha and the two scales decides, whatever the sign of a scale. A timer of
    // -1 only counts further down, so it sets no limit.
    if (left <= 0 || --timer == 0) destroy();
}

void obj_particle_effect::step() {
    constexpr double margin = 50;
    constexpr int last_frames = 10;
    if (random_image) {
        random_image = false;
        frame_speed = 0;
        frame = chance::whole(0, draw::sprite_frames(sprite) - 1);
    }
    angle += rotation;
    if (destroyoffscreen && !scr_onscreen_tolerance(this, margin)) return destroy();
    if (lifetime <= 0) return;
    if (--lifetime == 0) return destroy();
    // With 9 frames left alpha is 0.9, with 1 left it is 0.1. This replaces whatever alpha was set
    // before.
    if (fadeondeath && lifetime < last_frames) alpha = static_cast<double>(lifetime) / last_frames;
}

void obj_fx_growsquare::draw() {
    if (!active) return;
    alpha -= fadespeed;
    growth += growspeed;
    const double half = growth + 2;
    const draw::Keep keep;
    draw::state().colour = color;
    draw::state().alpha = alpha;
    draw::rectangle(x - half, y - half, x + half, y + half, true);
    if (at_most(alpha, 0)) destroy();
}

void scr_fx_housesquare(Ref<> caller, double x, double y, Colour colour) {
    for (const int later : {1, 4, 7}) {
        const Ref<obj_fx_growsquare> square = make<obj_fx_growsquare>(x, y);
        square->color = colour;
        square->depth = caller->depth - 10;
        // Replaces the alarm of 1 from create, so the squares start three frames apart.
        square->alarm[0] = later;
    }
}

obj_gradientglow::obj_gradientglow() {
    sprite = spr_gradient20;
    depth = layer::flat;
}

void obj_gradientglow::step() {
    timer++;
    // Swings between 1 and 2, once in about 63 frames.
    yscale = 1.5 + 0.5 * std::sin(timer / 10.0);
}
