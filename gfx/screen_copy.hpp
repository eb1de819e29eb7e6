// Copies of what this frame has drawn so far, for effects such as zooms and waves.
#pragma once

#include "engine/engine.hpp"

void copy_screen(draw::Surface& to);

// At scale 1 the copy covers the view; x, y is its top-left corner in the room.
void draw_screen_copy(const draw::Surface&, double x, double y, const draw::Look& = {});
void draw_screen_copy_part(const draw::Surface&, const draw::Part& in_view_pixels, double x, double y, const draw::Look& = {});

// Covers the view with the copy, zoomed in on x, y. amount: 0 (no zoom) to 1 (full zoom).
void scr_draw_surface_zoom(const draw::Surface&, double x, double y, double xzoom, double yzoom, double amount, double angle = 0, Colour = colour::white,
                           double alpha = 1, bool keep_inside = true);
