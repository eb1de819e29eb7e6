// The screen as far as this frame has drawn it, to be put down again bigger, torn or waved.
#pragma once

#include "engine/engine.hpp"

void copy_screen(draw::Surface& to);

// At scale 1 the copy covers the view; x, y is its top-left corner in the room.
void draw_screen_copy(const draw::Surface&, double x, double y, const draw::Look& = {});
void draw_screen_copy_part(const draw::Surface&, const draw::Part& in_view_pixels, double x, double y, const draw::Look& = {});

// Over the whole view, drawn towards the point x, y: by nothing with an amount of 0, at the full zoom with 1.
void scr_draw_surface_zoom(const draw::Surface&, double x, double y, double xzoom, double yzoom, double amount, double angle = 0, Colour = colour::white,
                           double alpha = 1, bool keep_inside = true);
