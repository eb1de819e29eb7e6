/*
 * Shifts thin slices of a picture along a sine that advances by one step per drawn frame. The
 * wobbler slices a copy of the screen into pairs of rows, the other object its own sprite into
 * columns.
 */
#include "gfx/waves.hpp"

#include "core/globals.hpp"
#include "core/keyboard.hpp"
#include "core/numbers.hpp"
#include "core/view.hpp"
#include "gfx/screen_copy.hpp"

static constexpr double full_strength = 15, strength_gained = 0.25, strength_lost = 1.5;
static constexpr double length = 30;  // of a wave: frames, pairs of rows, or columns per radian

void obj_screen_wobbler::draw() {
    if (scr_debug() && tavik_kb_check_pressed('N')) helix = !helix;
    if (!active && strength <= 0) return;
    // Full strength is reached after 60 frames and lost again in 10.
    if (!active) strength = scr_movetowards(strength, 0, strength_lost);
    else if (strength < full_strength) strength += strength_gained;
    siner++;
    draw_rows();
}

void obj_screen_wobbler::draw_rows() {
    // The copy has to come before the black rectangle, which wipes the view.
    copy_screen(screen);
    const double width = camerawidth(), left = camerax(), top = cameray();
    const draw::Keep keep;
    draw::state().colour = colour::black;
    draw::state().alpha = 1;
    draw::rectangle(left, top, left + width - 1, top + cameraheight() - 1);
    for (int row = 0; row < cameraheight(); row += 2) {
        double off = std::sin((siner + row / 2) / length) * strength;
        if (helix && row % 4 == 2) off = -off;
        draw_screen_copy_part(screen, {0, 1.0 * row, width, 2}, left + off, top + row);
        // Fills the gap at the side: a row moved 5 to the right is drawn again one width further
        // left, one moved left again further right.
        if (wrap_around && !same(off, 0)) draw_screen_copy_part(screen, {0, 1.0 * row, width, 2}, left + off - std::copysign(width, off), top + row);
    }
}

void obj_wave_fx::draw() {
    if (drawself) draw_self();
    wave_siner++;
    for (int column = 0; column < width(); column++)
        draw::sprite_part(sprite, 0, {1.0 * column, 0, 1, 1.0 * draw::sprite_height(sprite)}, x + column + 2 * std::sin((wave_siner + column) / length), y);
}
