/*
 * Draws a nearly opaque black panel and nests violet outlines in it: bright ones at insets 4 and
 * 5, faint ones at 2, 3, 6 and 7, so the glow lies on both sides of the tube.
 */
#include "save/neon.hpp"

#include "engine/engine.hpp"

void neon::draw_frame(double x, double y, double width, double height) {
    const draw::Keep keep;
    const auto box = [&](double inset, Colour colour, double alpha, bool outline) {
        draw::state().colour = colour;
        draw::state().alpha = alpha;
        draw::rectangle(x + inset, y + inset, x + width - 1 - inset, y + height - 1 - inset, outline);
    };
    box(0, colour::black, 0.92, false);
    for (int i = 0; i < 2; i++) box(4 + i, violet, 1, true);
    for (const int far : {2, 3, 6, 7}) box(far, violet, 0.35, true);  // its light
}
