// The picture as far as this frame has drawn it, to be put down again bigger, torn or waved.
#pragma once

#include "engine/engine.hpp"

// Its pixels are the screen's; x, y is a place in the room, and at scale 1 the copy covers the view.
void draw_picture_copy(const draw::Surface& copy, double x, double y, const draw::Look& = {});
