// Covers the whole view with one colour. Scenes fade it in and out by its alpha.
#pragma once

#include "core/instances.hpp"
#include "core/layers.hpp"
#include "gfx/markers.hpp"
#include "pictures/effects.hpp"

inline Ref<obj_marker> cover(Colour colour, double depth, double alpha = 1) {
    constexpr double margin = 5000;
    const Ref<obj_marker> all = scr_dark_marker(-margin, -margin, spr_whitepx);
    scr_size(all, 3 * margin, 3 * margin);
    all->colour = colour;
    all->depth = depth;
    all->alpha = alpha;
    return all;
}

// Keeps a board's screen dark, whatever is still on it.
inline void black_out_screen(double x, double y, double width, double height) {
    const Ref<obj_marker> screen = scr_dark_marker_depth(x, y, layer::before_the_glass, spr_pxwhite);
    scr_size(screen, width, height);
    screen->colour = colour::black;
}
