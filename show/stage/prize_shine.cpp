/*
 * Draws two rings of light beams that turn against each other, and advances their length and
 * angles with each drawing.
 */
#include "show/stage/prize_shine.hpp"

#include "core/numbers.hpp"
#include "gfx/shapes.hpp"

void obj_prize_shine::draw() {
    const draw::Keep keep;
    draw::state().blend = draw::blend::add;
    // Grows by 10 up to the maximum (95 becomes 100), but never shrinks a length that is already
    // greater.
    length = std::max(length, std::min(length + 10, max_length));
    const auto beams = [&](int count, double spread, double first) {
        // With additive blending, the black end of a beam adds nothing, so the beam fades out.
        for (int i = 0; i < count; i++) scr_draw_beam_color(x, y, length, spread, first + 360.0 / count * i, colour::yellow, colour::black, 1, false);
    };
    beams(6, 15, angleA);
    beams(5, 25, angleB);
    angleA += 4;
    angleB -= 5;
}
