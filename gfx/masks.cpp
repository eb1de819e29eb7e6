/*
 * Uses the render target's alpha channel as a stencil. Setting a mask turns blending off and
 * writes alpha alone; drawing in it turns colours back on and scales them by the stored alpha;
 * ending it restores the normal blend and, on request, fills the view's alpha with 1 again.
 */
#include "gfx/masks.hpp"

#include "core/numbers.hpp"
#include "core/view.hpp"

// Draws in proportion to the mask, and leaves the mask unchanged.
static constexpr draw::Blend by_mask{draw::Factor::target_alpha, draw::Factor::inverse_target_alpha, draw::Factor::zero, draw::Factor::one};

void write_mask_only() {
    draw::State& state = draw::state();
    state.blending = false;
    state.write_red = state.write_green = state.write_blue = false;
    state.write_alpha = true;
}

static void write_everything() {
    draw::State& state = draw::state();
    state.blending = true;
    state.write_red = state.write_green = state.write_blue = state.write_alpha = true;
}

static void fill_view(double alpha) {
    draw::state().alpha = alpha;
    draw::rectangle(camerax(), cameray(), camerax() + camerawidth() - 1, cameray() + cameraheight() - 1);
}

void scr_draw_set_mask(bool clear, bool fill) {
    write_mask_only();
    if (fill) fill_view(1);
    // Comes after the fill, so clear wins if both are set; with neither, the mask already there is
    // kept.
    if (clear) fill_view(0);
    // Shapes drawn next write this value: 1 opens a cleared mask, 0 closes an open one.
    draw::state().alpha = clear ? 1 : 0;
}

void scr_draw_in_mask_begin() {
    write_everything();
    draw::State& state = draw::state();
    state.alpha = 1;
    state.blend = by_mask;
    state.alpha_test = 0;  // otherwise this blend mode would draw transparent pixels, too
}

void scr_draw_in_mask_end(bool reset) {
    draw::state().alpha_test = -1;
    draw::state().blend = draw::blend::normal;
    if (reset) scr_draw_mask_reset();
}

void scr_draw_mask_reset() {
    // Locks the colours during the fill, which would otherwise paint over the view.
    write_mask_only();
    fill_view(1);
    write_everything();
}
