/*
 * Lays a colour over a figure or over the view. The two figure effects take their depth from the
 * target in end_step and put a coloured copy of it on top in draw. obj_sprite_flasher counts its
 * own phases in draw and then destroys itself, whereas obj_whiteout has its alpha tweened and
 * stays until stop_whiteout is called.
 */
#include "gfx/flashes.hpp"

#include "core/layers.hpp"
#include "core/numbers.hpp"
#include "core/view.hpp"
#include "gfx/sprites.hpp"
#include "pictures/props.hpp"

static constexpr double in_front = 10;  // depth in front of the figure

// --- A figure --------------------------------------------------------------------------------------------------------------------

void obj_sprite_flasher::end_step() {
    if (target) depth = target->depth - in_front;
}

void obj_sprite_flasher::draw() {
    // Skips the fade, which would divide 0 by 0 when fade_in is 0.
    if (phase == fading_in && fade_in <= 0) phase = holding;
    switch (phase) {  // one phase per frame
        // With fade_in 4, alpha runs 0, 0.25, 0.5, 0.75, and the holding phase supplies the 1.
        case fading_in:
            alpha = static_cast<double>(timer) / fade_in;
            if (++timer >= fade_in) timer = 0, phase = holding;
            break;
        case holding:
            alpha = 1;
            // Fading out counts down from fade_out: 4 gives 1, 0.75, 0.5, 0.25. The ending phase
            // then repeats the last alpha for one more frame.
            if (++timer >= lifetime) timer = fade_out, phase = fade_out > 0 ? fading_out : ending;
            break;
        case fading_out:
            alpha = static_cast<double>(timer) / fade_out;
            if (--timer <= 0) phase = ending;
            break;
        case ending:
            destroy();  // it is seen in this frame too
            break;
    }
    // The phases run on without a target, so the flasher still ends if its figure is gone.
    if (target) draw_self_flash(target, color, alpha);
}

void obj_whiteout::start_whiteout(int frames, Ref<> figure, bool follows, Colour colour) {
    target = figure;
    follow = follows;
    current_color = colour;
    scr_lerpvar(this, &obj_whiteout::current_alpha, 0, 1, frames);
}

void obj_whiteout::stop_whiteout(int frames) {
    // Starts from full opacity whatever the current alpha is, so the fade-in should have finished
    // by then.
    scr_lerpvar(this, &obj_whiteout::current_alpha, 1, 0, frames);
    // One frame longer than the tween, so that the tween can reach 0 first.
    scr_doom(this, frames + 1);
}

void obj_whiteout::end_step() {
    if (target) depth = target->depth - in_front;
}

void obj_whiteout::draw() {
    if (target) {  // if the target is gone, its last picture stays
        sprite = target->sprite;
        frame = target->frame;
        xscale = target->xscale;
        yscale = target->yscale;
        if (follow) {
            x = target->x;
            y = target->y;
        }
    }
    draw_self_flash(this, current_color, current_alpha);
}

Ref<obj_lerpvar> scr_lerp_imageblend(Ref<> target, Colour from, Colour to, int frames, double curve, ease::Way way) {
    // The share is clamped so that a curve that overshoots can't push the tint past either colour.
    return start_tween(
        target, [=](double share) { target->colour = merge_colour(from, to, clamp01(share)); }, 0, 1, frames, curve, way);
}

// --- The view ----------------------------------------------------------------------------------------------------------------------

obj_screen_color::obj_screen_color() {
    alpha = 0;
    depth = layer::screen;
}

void obj_screen_color::draw() {
    const draw::Keep keep;
    draw::state().colour = colour;
    draw::state().alpha = alpha;
    draw::state().blend = blend_mode;
    draw::rectangle(camerax(), cameray(), camerax() + camerawidth() - 1, cameray() + cameraheight() - 1);
}

// Colour bars for an interruption of the show.
struct obj_technicaldifficultyBars : Object<obj_technicaldifficultyBars> {
    obj_technicaldifficultyBars() { depth = layer::screen; }
    void draw() override { draw::sprite_stretched(spr_technicaldifficultyBars, 0, camerax(), cameray(), camerawidth(), cameraheight()); }
};
